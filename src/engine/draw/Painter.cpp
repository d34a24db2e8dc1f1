#include "engine/draw/Painter.h"

#include "engine/draw/TextBlock.h"
#include "engine/draw/Window.h"

namespace engine {

namespace {

int Rounded(float value) { return static_cast<int>(std::lround(std::clamp(value, -1e6f, 1e6f))); }

bool IsNear(float scale, float other) { return std::abs(scale - other) < 0.002f * other; }

// Areas that touch in logical units touch in pixels.
PixelArea ToArea(const Rect& rect) {
    return {Rounded(rect.x), Rounded(rect.y), Rounded(rect.Right()), Rounded(rect.Bottom())};
}

// Free of the noise that a turning transform has in its last digits.
Vec2 Zoom(const Matrix& matrix) {
    const Vec2 scale = matrix.Scale();
    return {std::round(scale.x * 1024) / 1024, std::round(scale.y * 1024) / 1024};
}

// A turned picture is resampled whatever its size, so few sizes of it are made: its own, and steps of the
// square root of two from there. A large one is not made larger, which would cost more than a frame.
Vec2 ZoomWhenTurned(Vec2 zoom, Vec2 size) {
    constexpr float longestSide = 600;
    const float most = std::max(1.0f, longestSide / std::max(size.x, size.y));
    const auto stepped = [most](float wished) {
        return std::min(most, std::exp2(std::ceil(2 * std::log2(std::max(wished, 0.01f)) - 0.3f) / 2));
    };
    return {stepped(zoom.x), stepped(zoom.y)};
}

// Where the picture lies.
Rect WholePlace(const Rect& place, Vec2 size, Fit fit) {
    if (fit != Fit::Inside || size.x <= 0 || size.y <= 0) return place;
    const Vec2 fitted = size * std::min(place.w / size.x, place.h / size.y);
    return {place.x + (place.w - fitted.x) / 2, place.y + (place.h - fitted.y) / 2, fitted.x, fitted.y};
}

// How much of a picture shows where it covers its place. Rounded, so that places of one shape share pixels.
Vec2 MiddleFor(Vec2 place, Vec2 size) {
    constexpr float parts = 16;
    const Vec2 middle = place * (std::min(size.x / place.x, size.y / place.y) * parts);
    return Vec2{std::max(1.0f, std::round(middle.x)), std::max(1.0f, std::round(middle.y))} / parts;
}

Rect Filled(Rect shown, FillFrom from, float fill) {
    switch (from) {
        case FillFrom::Left:
            shown.w *= fill;
            break;
        case FillFrom::Right:
            shown.x += shown.w * (1 - fill), shown.w *= fill;
            break;
        case FillFrom::Top:
            shown.h *= fill;
            break;
        case FillFrom::Bottom:
            shown.y += shown.h * (1 - fill), shown.h *= fill;
            break;
        case FillFrom::Clock:
            break;
    }
    return shown;
}

const DrawList::Source& WhitePixel() {
    static const DrawList::Source pixel = [] {
        auto made = std::make_shared<Bitmap>(1, 1);
        made->Fill(made->Area(), white);
        return made;
    }();
    return pixel;
}

}  // namespace

Painter::Painter(Window& window, Pictures& pictures, Fonts& fonts)
    : window(window), pictures(pictures), fonts(fonts) {}

void Painter::Begin() {
    ++frame;
    transform = {};
    alpha = 1;
    clips.assign(1, window.Pixels().Area());
    list.Begin();
    list.Fill(window.Pixels().Area(), black);
}

std::span<const PixelArea> Painter::Compose() { return list.Compose(window.Pixels()); }

void Painter::Finish() {
    window.Present(Compose());
    pictures.EndFrame();
}

Bitmap Painter::Photograph(const std::function<void()>& draw) {
    DrawList shown = std::exchange(list, {});
    Begin();
    draw();
    Bitmap photograph(window.Pixels().Width(), window.Pixels().Height());
    list.Compose(photograph);
    list = std::move(shown);
    return photograph;
}

Matrix Painter::ToPixels() const {
    const float scale = window.PixelScale();
    return Matrix::Scaling({scale, scale}) * transform;
}

Color Painter::Faded(Color color) const {
    return color.WithAlpha(static_cast<uint8_t>(color.a * std::clamp(alpha, 0.0f, 1.0f) + 0.5f));
}

void Painter::PushClip(const Rect& area) {
    clips.push_back(clips.back().Intersection(ToArea(ToPixels().Bounds(area))));
}

void Painter::PopClip() { clips.pop_back(); }

bool Painter::IsVisible(const Rect& area) const {
    return !ToArea(ToPixels().Bounds(area).Grown(1)).Intersection(clips.back()).IsEmpty();
}

Pictures::Request Painter::RequestFor(const PictureRef& picture, const Rect& whole,
                                      const PictureStyle& style) const {
    const Vec2 zoom =
        transform.IsUpright() ? transform.Scale() : ZoomWhenTurned(Zoom(transform), whole.Size());
    const float scale = window.PixelScale();
    Pictures::Request request{.width = std::max(1, Rounded(whole.w * scale * zoom.x)),
                              .height = std::max(1, Rounded(whole.h * scale * zoom.y)),
                              .restingWidth = std::max(1, Rounded(whole.w * scale)),
                              .restingHeight = std::max(1, Rounded(whole.h * scale)),
                              .pixelScale = scale,
                              .borders = style.borders,
                              .mirrorX = style.mirrorX != (transform.IsUpright() && transform.a < 0),
                              .mirrorY = style.mirrorY != (transform.IsUpright() && transform.d < 0)};
    request.asStrip = transform.IsUpright() && style.fit == Fit::Stretch && style.fill == 1 &&
                      pictures.CanBeStrip(picture, request);
    if (style.fit == Fit::Cover) request.middle = MiddleFor(whole.Size(), picture.Size());
    return request;
}

void Painter::PreparePicture(const PictureRef& picture, const Rect& place, const PictureStyle& style) {
    if (picture && !place.IsEmpty())
        pictures.Prepare(picture, RequestFor(picture, WholePlace(place, picture.Size(), style.fit), style));
}

void Painter::PreparePicture(const PictureRef& picture) {
    if (!picture || pictures.HasPixels(picture)) return;
    SetTransform({});
    PreparePicture(picture, {0, 0, picture.Size().x, picture.Size().y}, {});
}

void Painter::DrawPicture(const PictureRef& picture, const Rect& place, const PictureStyle& style) {
    const Color tint = Faded(style.tint);
    const float fill = std::clamp(style.fill, 0.0f, 1.0f);
    if (!picture || place.IsEmpty() || tint.a == 0 || fill == 0 || !IsVisible(place)) return;
    const Rect whole = WholePlace(place, picture.Size(), style.fit);
    const Rect shown = Filled(whole, style.fillFrom, fill);

    const Matrix toPixels = ToPixels();
    const bool isUpright = toPixels.IsUpright();
    const bool turnsX = isUpright && toPixels.a < 0, turnsY = isUpright && toPixels.d < 0;
    const Pictures::Request request = RequestFor(picture, whole, style);
    const DrawList::Source source = pictures.Pixels(picture, request);
    const Bitmap& pixels = *source;
    const Rect bounds = toPixels.Bounds(whole);
    if (request.asStrip) {
        // Copies of the strip are drawn side by side until they fill the panel's width.
        constexpr int strip = Pictures::stripWidth;
        const int side = (pixels.Width() - strip) / 2, end = Rounded(bounds.x) + request.width;
        int x = Rounded(bounds.x);
        const auto draw = [&](int from, int to) {
            list.Draw(source, {from, 0, to, pixels.Height()}, x, Rounded(bounds.y), clips.back(), tint);
            x += to - from;
        };
        draw(0, side);
        while (x < end - side) draw(side, side + std::min(strip, end - side - x));
        draw(side + strip, pixels.Width());
        return;
    }

    // The part that shows, in pixels of the picture.
    const Vec2 size{float(pixels.Width()), float(pixels.Height())}, toPart = size / whole.Size();
    PixelArea part = ToArea({(shown.x - whole.x) * toPart.x, (shown.y - whole.y) * toPart.y,
                             shown.w * toPart.x, shown.h * toPart.y});
    if (turnsX) part = {pixels.Width() - part.right, part.top, pixels.Width() - part.left, part.bottom};
    if (turnsY) part = {part.left, pixels.Height() - part.bottom, part.right, pixels.Height() - part.top};

    const bool isPie = style.fillFrom == FillFrom::Clock && fill < 1;
    const bool isExact = isUpright && pixels.Width() == request.width && pixels.Height() == request.height;
    if (isExact && !isPie) {
        list.Draw(source, part, Rounded(bounds.x) + part.left, Rounded(bounds.y) + part.top, clips.back(),
                  tint);
        return;
    }
    const Matrix matrix =
        isExact     ? Matrix::Translation({std::round(bounds.x), std::round(bounds.y)})
        : isUpright ? Matrix::Translation(bounds.Position()) * Matrix::Scaling(bounds.Size() / size)
                    : toPixels * Matrix::Translation(whole.Position()) * Matrix::Scaling(whole.Size() / size);
    list.DrawTransformed(source, part, matrix, clips.back(), tint,
                         isPie ? std::optional(Pie{size / 2, fill}) : std::nullopt);
}

void Painter::DrawText(TextBlock& text, const Rect& place) {
    const Color tint = Faded(white);
    if (text.Text().empty() || tint.a == 0) return;
    const Matrix toPixels = ToPixels();
    const Vec2 zoom = Zoom(transform);
    const float scale = window.PixelScale(), wishedScale = scale * std::max(zoom.x, zoom.y);
    if (wishedScale <= 0) return;
    const auto drawn = text.Draw(fonts, place.Size(), scale, wishedScale, frame);
    const Bitmap& pixels = *drawn.pixels;
    const Vec2 corner = place.Position() + drawn.offset;
    const bool isExact =
        toPixels.IsUpright() && IsNear(toPixels.a, drawn.scale) && IsNear(toPixels.d, drawn.scale);
    if (isExact) {
        const Vec2 at = toPixels.Apply(corner);
        list.Draw(drawn.pixels, pixels.Area(), Rounded(at.x), Rounded(at.y), clips.back(), tint);
    } else {
        const Matrix matrix =
            toPixels * Matrix::Translation(corner) * Matrix::Scaling(Vec2{1, 1} / drawn.scale);
        list.DrawTransformed(drawn.pixels, pixels.Area(), matrix, clips.back(), tint);
    }
}

void Painter::FillRect(const Rect& area, Color color) {
    const Color faded = Faded(color);
    const Matrix toPixels = ToPixels();
    if (area.IsEmpty() || faded.a == 0) return;
    if (toPixels.IsUpright()) {
        list.Fill(ToArea(toPixels.Bounds(area)).Intersection(clips.back()), faded);
    } else {
        const Matrix matrix = toPixels * Matrix::Translation(area.Position()) * Matrix::Scaling(area.Size());
        list.DrawTransformed(WhitePixel(), WhitePixel()->Area(), matrix, clips.back(), faded);
    }
}

}  // namespace engine
