#include "engine/draw/Drawing.h"

#include "engine/draw/Effort.h"
#include "engine/draw/SvgPath.h"
#include "engine/draw/SvgShapes.h"

namespace engine {

namespace {

constexpr int largestRaster = 4096;  // pixels a side
// Reading takes up to sixty times as much memory as the file has bytes.
constexpr size_t largestDrawing = size_t{2} << 20;
constexpr size_t effortOfLayersPixel = 4;
// No drawing may have a size beyond these, where floats become too coarse or infinite.
constexpr float smallestSize = 1e-3f, largestSize = 1e5f;

// Elements and attributes that are skipped when a drawing is read, and without which it looks different.
void FindUnsupported(pugi::xml_node node, std::string& found, int depth = 0) {
    static constexpr std::array names{"text",  "filter", "mask",       "clipPath", "clip-path", "image",
                                      "use",   "symbol", "pattern",    "line",     "polyline",  "polygon",
                                      "style", "href",   "xlink:href", "switch",   "marker"};
    if (depth > 100) throw ImageError("nested too deep");
    const auto look = [&found](std::string_view name) {
        if (std::ranges::find(names, name) != names.end() && found.find(name) == std::string::npos)
            found.append(found.empty() ? "" : ", ").append(name);
    };
    for (const pugi::xml_node child : node.children()) {
        look(child.name());
        const bool isGradient = std::string_view(child.name()).ends_with("Gradient");  // may link to another
        for (const pugi::xml_attribute attribute : child.attributes())
            if (const std::string_view name = attribute.name(); name != "style" && !isGradient) look(name);
        FindUnsupported(child, found, depth + 1);
    }
}

struct ShapePainter {
    Matrix toUnsqueezed, toPixels, fromPixels;
    Vec2 squeeze;
    float lineScale;
    Effort effort{};
    // Bitmaps of earlier layers, to be used again: fresh memory takes longer than all other work on a layer.
    std::vector<Bitmap> spares{};

    void Draw(Bitmap& bitmap, const std::vector<Drawing::Shape>& shapes) {
        for (const Drawing::Shape& shape : shapes) {
            if (!shape.parts.empty()) {
                DrawTogether(bitmap, shape);
                continue;
            }
            if (shape.fill.kind != Fill::Kind::None)
                FillShape(bitmap, Outline(shape.paths, toPixels, effort), shape.fill, fromPixels, effort);
            if (shape.stroke.kind != Fill::Kind::None && shape.line.width * lineScale >= 0.01f)
                DrawLine(bitmap, shape);
        }
    }

private:
    void DrawTogether(Bitmap& bitmap, const Drawing::Shape& shape) {
        effort.Spend(static_cast<size_t>(bitmap.Width()) * bitmap.Height() * effortOfLayersPixel);
        if (spares.empty()) spares.emplace_back();
        Bitmap layer = std::move(spares.back());
        spares.pop_back();
        layer.Reset(bitmap.Width(), bitmap.Height());
        Draw(layer, shape.parts);
        const auto alpha = static_cast<uint8_t>(std::max(shape.opacity, 0.0f) * 255 + 0.5f);
        bitmap.Draw(layer, layer.Area(), 0, 0, layer.Area(), white.WithAlpha(alpha));
        spares.push_back(std::move(layer));
    }
    void DrawLine(Bitmap& bitmap, const Drawing::Shape& shape) {
        StrokeStyle line = shape.line;
        line.width *= lineScale;
        for (float& dash : line.dashes) dash *= lineScale;
        std::vector<Polygon> outlines = StrokeOutline(shape.paths, toUnsqueezed, line, effort);
        if (squeeze != Vec2{1, 1})
            for (Polygon& outline : outlines)
                for (Vec2& point : outline) point = point * squeeze;
        FillShape(bitmap, outlines, shape.stroke, fromPixels, effort);
    }
};

}  // namespace

Drawing::Drawing(std::string_view svg) {
    if (svg.size() > largestDrawing) throw ImageError("the drawing is too large");
    pugi::xml_document document;
    const auto result = document.load_buffer(svg.data(), svg.size());
    const pugi::xml_node root = document.child("svg");
    if (!result || !root) throw ImageError(result ? "no <svg> in it" : result.description());

    size = {root.attribute("width").as_float(), root.attribute("height").as_float()};
    const auto box = ReadSvgNumbers(root.attribute("viewBox").value());
    if (box.size() == 4 && (size.x <= 0 || size.y <= 0)) size = {box[2], box[3]};
    viewBox = box.size() == 4 ? Rect{box[0], box[1], box[2], box[3]} : Rect{0, 0, size.x, size.y};
    for (const float side : {size.x, size.y, viewBox.w, viewBox.h})
        if (!(side >= smallestSize && side <= largestSize)) throw ImageError("the drawing has no size");
    if (const auto borders = ReadSvgNumbers(root.attribute("data-slice").value()); borders.size() == 4) {
        slice = {borders[0], borders[1], borders[2], borders[3]};
        if (std::ranges::min(borders) < 0 || std::max(slice.left, slice.right) > size.x ||
            std::max(slice.top, slice.bottom) > size.y)
            throw ImageError("borders outside the drawing");
    }
    FindUnsupported(root, unsupported);
    shapes = ReadSvgShapes(root, viewBox);
}

Bitmap Drawing::Rasterise(int width, int height, Vec2 middle) const {
    width = std::clamp(width, 1, largestRaster);
    height = std::clamp(height, 1, largestRaster);
    const Vec2 seen = viewBox.Size() * (middle / size);
    const Vec2 corner = viewBox.Position() + (viewBox.Size() - seen) / 2;
    Vec2 scale = Vec2{static_cast<float>(width), static_cast<float>(height)} / seen, squeeze{1, 1};
    // In a drawing stretched by more than a few percent, lines would get the wrong thickness. So their
    // outlines are made first, and then squeezed into place with all the rest.
    const Vec2 stretch = Vec2{static_cast<float>(width), static_cast<float>(height)} / middle;
    const float most = std::max(stretch.x, stretch.y);
    if (std::min(stretch.x, stretch.y) <= most * 0.95f && std::max(width, height) > 16) {
        squeeze = stretch / most;
        scale = scale / squeeze;
    }
    const Matrix toUnsqueezed = Matrix::Scaling(scale) * Matrix::Translation(-corner);
    ShapePainter painter{
        .toUnsqueezed = toUnsqueezed,
        .toPixels = Matrix::Scaling(squeeze) * toUnsqueezed,
        .fromPixels = Matrix::Translation(corner) * Matrix::Scaling(Vec2{1, 1} / (scale * squeeze)),
        .squeeze = squeeze,
        .lineScale = (scale.x + scale.y) / 2,
    };
    Bitmap bitmap(width, height);
    painter.Draw(bitmap, shapes);
    bitmap.DetectOpaque();
    return bitmap;
}

}  // namespace engine
