#include "engine/draw/Drawing.h"

#include <charconv>
#include <numbers>

#include <pugixml.hpp>

#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

constexpr int largestRaster = 4096;
constexpr size_t largestDrawing = size_t{2} << 20;

// Numbers with blanks or commas between them, and the letters of a path.
class SvgWords {
public:
    explicit SvgWords(std::string_view text) : text(text) {}

    bool IsAtEnd() {
        text.remove_prefix(std::min(text.find_first_not_of(" ,\t\r\n"), text.size()));
        return text.empty();
    }
    std::optional<char> Letter() {
        if (IsAtEnd() || !std::isalpha(static_cast<unsigned char>(text.front()))) return std::nullopt;
        const char letter = text.front();
        text.remove_prefix(1);
        return letter;
    }
    float Number() {
        float number = 0;
        const bool isThere = !IsAtEnd();
        const auto [after, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (!isThere || error != std::errc() || !std::isfinite(number))
            throw ImageError(fmt::format("no number at \"{:.20}\"", text));
        text.remove_prefix(after - text.data());
        return number;
    }
    Vec2 Point() {
        const float x = Number();
        return {x, Number()};
    }

private:
    std::string_view text;
};

std::vector<float> ReadNumbers(std::string_view text) {
    std::vector<float> numbers;
    for (SvgWords words(text); !words.IsAtEnd();) numbers.push_back(words.Number());
    return numbers;
}

void AddEllipticArc(CurvePath& path, Vec2 radii, float degrees, bool isLarge, bool isClockwise, Vec2 end) {
    // Where the ellipse is a circle of radius 1.
    Matrix fromCircle = Matrix::Rotation(degrees) * Matrix::Scaling(radii);
    const std::optional<Matrix> toCircle = fromCircle.Inverse();
    if (!toCircle || path.End() == end) return path.LineTo(end);
    Vec2 from = toCircle->Apply(path.End()), to = toCircle->Apply(end);
    // One that is too small to reach the end grows.
    if (const float reach = (to - from).Length() / 2; reach > 1) {
        fromCircle = fromCircle * Matrix::Scaling({reach, reach});
        from = from / reach, to = to / reach;
    }
    const Vec2 half = (to - from) / 2;
    const float aside = std::sqrt(std::max(0.0f, 1 - half.Length() * half.Length())) / half.Length();
    const Vec2 centre = (from + to) / 2 + Vec2{-half.y, half.x} * (isLarge == isClockwise ? -aside : aside);

    constexpr float turn = 2 * std::numbers::pi_v<float>;
    const Vec2 first = from - centre, last = to - centre;
    const float start = std::atan2(first.y, first.x);
    const float nearness = (first.x * last.x + first.y * last.y) / (first.Length() * last.Length());
    float sweep = std::acos(std::clamp(nearness, -1.0f, 1.0f));
    if (first.x * last.y < first.y * last.x) sweep = -sweep;
    if (isClockwise && sweep < 0) sweep += turn;
    if (!isClockwise && sweep > 0) sweep -= turn;
    // A quarter of a circle takes two, whichever way it has been rounded.
    const int count = static_cast<int>(std::abs(sweep) / (turn / 4) + 1.001f);
    const float step = sweep / static_cast<float>(count), lead = 4 / 3.0f * std::tan(step / 4);
    for (int index = 0; index < count; ++index) {
        const float angle = start + step * static_cast<float>(index), next = angle + step;
        const Vec2 one{std::cos(angle), std::sin(angle)}, other{std::cos(next), std::sin(next)};
        path.CurveTo(fromCircle.Apply(centre + one + Vec2{-one.y, one.x} * lead),
                     fromCircle.Apply(centre + other - Vec2{-other.y, other.x} * lead),
                     index + 1 == count ? end : fromCircle.Apply(centre + other));
    }
}

std::vector<CurvePath> ReadPath(std::string_view text) {
    SvgWords words(text);
    std::vector<CurvePath> paths;
    Vec2 at, bend;  // the pen, and the point towards which the last curve has bent
    char command = 0;
    while (!words.IsAtEnd()) {
        if (const auto letter = words.Letter()) command = *letter;
        const bool isRelative = command >= 'a';
        const char kind = static_cast<char>(isRelative ? command - 'a' + 'A' : command);
        const Vec2 origin = isRelative ? at : Vec2();
        const auto point = [&] { return origin + words.Point(); };
        if (kind == 'M') {
            at = bend = point();
            paths.push_back({{at}});
            command = isRelative ? 'l' : 'L';
            continue;
        }
        if (paths.empty()) throw ImageError("a path without a beginning");
        if (kind == 'Z') {
            paths.back().Close();
            at = bend = paths.back().End();
            command = 0;
            continue;
        }
        if (paths.back().isClosed) paths.push_back({{at}});
        CurvePath& path = paths.back();
        const auto quadratic = [&](Vec2 control, Vec2 end) {
            path.CurveTo(at + (control - at) * (2 / 3.0f), end + (control - end) * (2 / 3.0f), end);
            bend = control;
        };
        const Vec2 reflected = at * 2 - bend;
        bool isCurve = true;
        switch (kind) {
            case 'Q': {
                const Vec2 control = point();
                quadratic(control, point());
                break;
            }
            case 'T':
                quadratic(reflected, point());
                break;
            case 'C':
            case 'S': {
                const Vec2 leaving = kind == 'C' ? point() : reflected;
                bend = point();
                path.CurveTo(leaving, bend, point());
                break;
            }
            default:
                isCurve = false;
        }
        if (kind == 'L')
            path.LineTo(point());
        else if (kind == 'H')
            path.LineTo({origin.x + words.Number(), at.y});
        else if (kind == 'V')
            path.LineTo({at.x, origin.y + words.Number()});
        else if (kind == 'A') {
            const Vec2 radii = words.Point();
            const float degrees = words.Number();
            const bool isLarge = words.Number() != 0, isClockwise = words.Number() != 0;
            AddEllipticArc(path, {std::abs(radii.x), std::abs(radii.y)}, degrees, isLarge, isClockwise,
                           point());
        } else if (!isCurve)
            throw ImageError(fmt::format("a path with \"{}\"", command));
        at = path.End();
        if (!isCurve) bend = at;
    }
    std::erase_if(paths, [](const CurvePath& path) { return path.points.size() == 1; });
    return paths;
}

// Clockwise, as a shape drawn by hand would be.
CurvePath RoundedRect(const Rect& rect, Vec2 radii) {
    if (radii.x <= 0 || radii.y <= 0) {
        CurvePath path{{rect.Position()}};
        for (const Vec2 corner :
             {Vec2{rect.Right(), rect.y}, {rect.Right(), rect.Bottom()}, {rect.x, rect.Bottom()}})
            path.LineTo(corner);
        path.Close();
        return path;
    }
    // What a curve that stands for a quarter of a circle leaves of the way to the corner.
    constexpr float rest = 1 - 0.5522847493f;
    const Vec2 near = radii * rest;
    const float left = rect.x, top = rect.y, right = rect.Right(), bottom = rect.Bottom();
    CurvePath path{{{left + radii.x, top}}};
    path.LineTo({right - radii.x, top});
    path.CurveTo({right - near.x, top}, {right, top + near.y}, {right, top + radii.y});
    path.LineTo({right, bottom - radii.y});
    path.CurveTo({right, bottom - near.y}, {right - near.x, bottom}, {right - radii.x, bottom});
    path.LineTo({left + radii.x, bottom});
    path.CurveTo({left + near.x, bottom}, {left, bottom - near.y}, {left, bottom - radii.y});
    path.LineTo({left, top + radii.y});
    path.CurveTo({left, top + near.y}, {left + near.x, top}, {left + radii.x, top});
    path.Close();
    return path;
}

Matrix ReadTransform(std::string_view text) {
    Matrix transform;
    while (true) {
        const size_t open = text.find('('), close = text.find(')');
        if (open == text.npos || close == text.npos || close < open) return transform;
        std::string_view kind = text.substr(0, open);
        kind.remove_prefix(std::min(kind.find_first_not_of(" ,\t\r\n"), kind.size()));
        std::vector<float> values = ReadNumbers(text.substr(open + 1, close - open - 1));
        const size_t count = values.size();
        values.resize(6);
        if (kind == "translate")
            transform = transform * Matrix::Translation({values[0], values[1]});
        else if (kind == "scale")
            transform = transform * Matrix::Scaling({values[0], count > 1 ? values[1] : values[0]});
        else if (kind == "rotate") {
            const Vec2 centre{values[1], values[2]};
            transform = transform * Matrix::Translation(centre) * Matrix::Rotation(values[0]) *
                        Matrix::Translation(-centre);
        } else if (kind == "matrix" && count == 6)
            transform = transform * Matrix{values[0], values[1], values[2], values[3], values[4], values[5]};
        else
            throw ImageError(fmt::format("a transform with \"{}\"", kind));
        text.remove_prefix(close + 1);
    }
}

uint32_t Argb(Color color, float alpha) {
    return static_cast<uint32_t>(std::clamp(alpha, 0.0f, 1.0f) * 255) << 24 | color.r << 16 | color.g << 8 |
           color.b;
}

uint32_t Fainter(uint32_t color, float opacity) {
    const auto part = static_cast<uint32_t>(std::clamp(opacity, 0.0f, 1.0f) * 256);
    return ((color >> 24) * part >> 8) << 24 | (color & 0xffffff);
}

uint32_t Between(uint32_t from, uint32_t to, float part) {
    const auto share = static_cast<uint32_t>(part * 256);
    uint32_t mixed = 0;
    for (int shift = 0; shift < 32; shift += 8)
        mixed |= ((from >> shift & 255) * (256 - share) + (to >> shift & 255) * share) >> 8 << shift;
    return mixed;
}

// What groups hand on to the shapes in them. The innermost says how opaque a shape is.
struct SvgStyle {
    Matrix toDrawing;
    std::string_view fill = "#000", stroke = "none";
    float opacity = 1, fillOpacity = 1, strokeOpacity = 1;
    bool isEvenOdd = false;
    StrokeStyle line;

    void Read(const pugi::xml_node& node) {
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string_view name = attribute.name(), value = attribute.value();
            if (name == "transform")
                toDrawing = toDrawing * ReadTransform(value);
            else if (name == "fill")
                fill = value;
            else if (name == "stroke")
                stroke = value;
            else if (name == "opacity")
                opacity = attribute.as_float();
            else if (name == "fill-opacity")
                fillOpacity = attribute.as_float();
            else if (name == "stroke-opacity")
                strokeOpacity = attribute.as_float();
            else if (name == "fill-rule")
                isEvenOdd = value == "evenodd";
            else if (name == "stroke-width")
                line.width = attribute.as_float();
            else if (name == "stroke-linejoin")
                line.join = value == "round"   ? LineJoin::Round
                            : value == "bevel" ? LineJoin::Bevel
                                               : LineJoin::Miter;
            else if (name == "stroke-linecap")
                line.cap = value == "round"    ? LineCap::Round
                           : value == "square" ? LineCap::Square
                                               : LineCap::Butt;
            else if (name == "stroke-dasharray") {
                line.dashes = value == "none" ? std::vector<float>() : ReadNumbers(value);
                if (std::ranges::any_of(line.dashes, [](float dash) { return !(dash > 0); }))
                    line.dashes.clear();
            }
        }
    }
};

class DrawingReader {
public:
    std::vector<Drawing::Shape> shapes;

    void FindGradients(const pugi::xml_node& node) {
        for (const pugi::xml_node child : node.children()) {
            const std::string_view name = child.name();
            if (name == "linearGradient" || name == "radialGradient")
                gradients[child.attribute("id").value()] = child;
            FindGradients(child);
        }
    }
    void Read(const pugi::xml_node& node, const SvgStyle& outer) {
        for (const pugi::xml_node child : node.children()) {
            SvgStyle style = outer;
            style.Read(child);
            if (std::string_view(child.name()) == "g")
                Read(child, style);
            else if (auto paths = PathsOf(child); !paths.empty())
                Add(std::move(paths), style);
        }
    }

private:
    static std::vector<CurvePath> PathsOf(const pugi::xml_node& node) {
        const std::string_view name = node.name();
        const auto number = [&](const char* attribute) { return node.attribute(attribute).as_float(); };
        if (name == "path") return ReadPath(node.attribute("d").value());
        if (name == "rect") {
            const Rect rect{number("x"), number("y"), number("width"), number("height")};
            const float rx = number(node.attribute("rx") ? "rx" : "ry"),
                        ry = number(node.attribute("ry") ? "ry" : "rx");
            if (rect.IsEmpty()) return {};
            return {RoundedRect(rect, {std::min(rx, rect.w / 2), std::min(ry, rect.h / 2)})};
        }
        const bool isCircle = name == "circle";
        if (!isCircle && name != "ellipse") return {};
        const Vec2 centre{number("cx"), number("cy")},
            radii{number(isCircle ? "r" : "rx"), number(isCircle ? "r" : "ry")};
        if (!(radii.x > 0 && radii.y > 0)) return {};
        const Vec2 lead = radii * 0.5522847493f;
        CurvePath path{{{centre.x + radii.x, centre.y}}};
        for (const Vec2 from : {Vec2{1, 0}, {0, 1}, {-1, 0}, {0, -1}}) {
            const Vec2 to{-from.y, from.x};
            path.CurveTo(centre + from * radii + to * lead, centre + to * radii + from * lead,
                         centre + to * radii);
        }
        path.isClosed = true;
        return {std::move(path)};
    }

    void Add(std::vector<CurvePath> paths, const SvgStyle& style) {
        Rect bounds = paths.front().Bounds();
        for (const CurvePath& path : paths) {
            const Rect more = path.Bounds();
            const float left = std::min(bounds.x, more.x), top = std::min(bounds.y, more.y);
            bounds = {left, top, std::max(bounds.Right(), more.Right()) - left,
                      std::max(bounds.Bottom(), more.Bottom()) - top};
        }
        Drawing::Shape shape{.paths = std::move(paths),
                             .fill = FillOf(style.fill, style.fillOpacity, style, bounds),
                             .stroke = FillOf(style.stroke, style.strokeOpacity, style, bounds),
                             .line = style.line};
        shape.fill.isEvenOdd = style.isEvenOdd;
        for (CurvePath& path : shape.paths)
            for (Vec2& point : path.points) point = style.toDrawing.Apply(point);
        const Matrix& matrix = style.toDrawing;
        const float scale = (std::hypot(matrix.a, matrix.c) + std::hypot(matrix.b, matrix.d)) / 2;
        shape.line.width *= scale;
        for (float& dash : shape.line.dashes) dash *= scale;
        if (!(shape.line.width > 0)) shape.stroke = {};
        shapes.push_back(std::move(shape));
    }

    Fill FillOf(std::string_view paint, float ownOpacity, const SvgStyle& style, const Rect& bounds) const {
        if (paint == "none") return {};
        if (!paint.starts_with("url(#")) {
            const std::optional<Color> color = Color::FromHex(paint);
            if (!color) throw ImageError(fmt::format("the colour \"{}\"", paint));
            return {.kind = Fill::Kind::Plain, .colors = {Fainter(Argb(*color, ownOpacity), style.opacity)}};
        }
        const auto found = gradients.find(paint.substr(5, paint.find(')') - 5));
        if (found == gradients.end()) throw ImageError(fmt::format("no gradient {}", paint));
        const pugi::xml_node& gradient = found->second;
        Fill fill{.colors = ColorsOf(gradient, style.opacity)};
        const bool isOfShape =
            std::string_view(gradient.attribute("gradientUnits").value()) != "userSpaceOnUse";
        // A part of the shape's own size, or a place in the drawing.
        const auto place = [&](const char* name, const char* otherwise, float start, float length) {
            const pugi::xml_attribute attribute = gradient.attribute(name);
            const std::string_view text = attribute ? attribute.value() : otherwise;
            const float number = SvgWords(text).Number();
            if (!isOfShape) return number;
            return start + (text.ends_with('%') ? number / 100 : number) * length;
        };
        Matrix fromGradient;
        if (std::string_view(gradient.name()) == "linearGradient") {
            fill.kind = Fill::Kind::Linear;
            const Vec2 start{place("x1", "0", bounds.x, bounds.w), place("y1", "0", bounds.y, bounds.h)};
            const Vec2 way =
                Vec2{place("x2", "100%", bounds.x, bounds.w), place("y2", "0", bounds.y, bounds.h)} - start;
            fromGradient = {way.y, -way.x, way.x, way.y, start.x, start.y};
        } else {
            fill.kind = Fill::Kind::Radial;
            const float size = std::sqrt(bounds.w * bounds.w + bounds.h * bounds.h) / std::sqrt(2.0f);
            const float radius = place("r", "50%", 0, size);
            fromGradient = {radius,
                            0,
                            0,
                            radius,
                            place("cx", "50%", bounds.x, bounds.w),
                            place("cy", "50%", bounds.y, bounds.h)};
        }
        if (const auto inverse = (style.toDrawing * fromGradient).Inverse())
            fill.toGradient = *inverse;
        else  // a shape without height, say: all of it lies at the end
            fill = {.kind = Fill::Kind::Plain, .colors = {fill.colors.back()}};
        return fill;
    }

    // In 256 steps.
    static std::vector<uint32_t> ColorsOf(const pugi::xml_node& gradient, float opacity) {
        std::vector<uint32_t> colors;
        uint32_t last = 0;
        for (const pugi::xml_node stop : gradient.children("stop")) {
            const std::optional<Color> color = Color::FromHex(stop.attribute("stop-color").value());
            if (!color) throw ImageError("a gradient with an unknown colour");
            const uint32_t next = Fainter(Argb(*color, stop.attribute("stop-opacity").as_float(1)), opacity);
            const auto end =
                static_cast<size_t>(std::clamp(stop.attribute("offset").as_float(), 0.0f, 1.0f) * 255);
            if (stop == gradient.child("stop")) last = next;
            const float step = 1 / static_cast<float>(std::max(end, colors.size() + 1) - colors.size());
            for (float part = 0; colors.size() < end; part += step)
                colors.push_back(Between(last, next, part));
            last = next;
        }
        colors.resize(256, last);
        return colors;
    }

    std::map<std::string, pugi::xml_node, std::less<>> gradients;
};

// They are skipped when a drawing is read.
void FindUnsupported(pugi::xml_node node, std::string& found, int depth = 0) {
    static constexpr std::array names{"text",   "filter",  "mask", "clipPath", "image",   "use",
                                      "symbol", "pattern", "line", "polyline", "polygon", "style"};
    if (depth > 100) throw ImageError("nested too deep");
    for (const pugi::xml_node child : node.children()) {
        const std::string_view name = child.name();
        if (std::ranges::find(names, name) != names.end() && found.find(name) == std::string::npos)
            found.append(found.empty() ? "<" : " <").append(name).append(">");
        FindUnsupported(child, found, depth + 1);
    }
}

}  // namespace

Drawing::Drawing(std::string_view svg) {
    if (svg.size() > largestDrawing) throw ImageError("the drawing is too large");
    pugi::xml_document document;
    const auto result = document.load_buffer(svg.data(), svg.size());
    const pugi::xml_node root = document.child("svg");
    if (!result || !root) throw ImageError(result ? "no <svg> in it" : result.description());

    size = {root.attribute("width").as_float(), root.attribute("height").as_float()};
    const auto box = ReadNumbers(root.attribute("viewBox").value());
    if (box.size() == 4 && (size.x <= 0 || size.y <= 0)) size = {box[2], box[3]};
    if (!(size.x > 0 && size.y > 0 && size.x <= 1e5f && size.y <= 1e5f))
        throw ImageError("the drawing has no size");
    viewBox = box.size() == 4 ? Rect{box[0], box[1], box[2], box[3]} : Rect{0, 0, size.x, size.y};
    if (viewBox.IsEmpty()) throw ImageError("the drawing has no size");
    if (const auto borders = ReadNumbers(root.attribute("data-slice").value()); borders.size() == 4)
        slice = {borders[0], borders[1], borders[2], borders[3]};
    FindUnsupported(root, unsupported);

    DrawingReader reader;
    reader.FindGradients(root);
    SvgStyle style;
    style.Read(root);
    reader.Read(root, style);
    shapes = std::move(reader.shapes);
}

Bitmap Drawing::Rasterise(int width, int height, Vec2 middle) const {
    width = std::clamp(width, 1, largestRaster);
    height = std::clamp(height, 1, largestRaster);
    const Vec2 seen = viewBox.Size() * (middle / size);
    const Vec2 corner = viewBox.Position() + (viewBox.Size() - seen) / 2;
    Vec2 scale = Vec2{static_cast<float>(width), static_cast<float>(height)} / seen, squeeze{1, 1};
    // Stretched by more than a few percent, lines would get the wrong thickness: so they are drawn first, and
    // squeezed into their place with all the rest.
    const Vec2 stretch = Vec2{static_cast<float>(width), static_cast<float>(height)} / middle;
    const float most = std::max(stretch.x, stretch.y);
    if (std::min(stretch.x, stretch.y) <= most * 0.95f && std::max(width, height) > 16) {
        squeeze = stretch / most;
        scale = scale / squeeze;
    }
    const Matrix toUnsqueezed = Matrix::Scaling(scale) * Matrix::Translation(-corner);
    const Matrix toPixels = Matrix::Scaling(squeeze) * toUnsqueezed;
    const Matrix fromPixels = Matrix::Translation(corner) * Matrix::Scaling(Vec2{1, 1} / (scale * squeeze));
    const float lineScale = (scale.x + scale.y) / 2;

    Bitmap bitmap(width, height);
    for (const Shape& shape : shapes) {
        if (shape.fill.kind != Fill::Kind::None)
            FillShape(bitmap, Outline(shape.paths, toPixels), shape.fill, fromPixels);
        if (shape.stroke.kind == Fill::Kind::None || shape.line.width * lineScale < 0.01f) continue;
        StrokeStyle line = shape.line;
        line.width *= lineScale;
        for (float& dash : line.dashes) dash *= lineScale;
        std::vector<Polygon> outlines = StrokeOutline(shape.paths, toUnsqueezed, line);
        if (squeeze != Vec2{1, 1})
            for (Polygon& outline : outlines)
                for (Vec2& point : outline) point = point * squeeze;
        FillShape(bitmap, outlines, shape.stroke, fromPixels);
    }
    bitmap.DetectOpaque();
    return bitmap;
}

}  // namespace engine
