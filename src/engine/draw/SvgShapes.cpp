#include "engine/draw/SvgShapes.h"

#include "engine/draw/ImageFile.h"
#include "engine/draw/SvgPath.h"

namespace engine {

namespace {

// Many times what any drawing of ours has.
constexpr size_t mostShapes = 10'000, mostStops = 100, mostLinks = 10;
// How many times the drawing's size a shape may reach; beyond that, floats are too coarse for its edges.
constexpr float farthest = 1e5f;
// Nested groups with an opacity: each takes as much memory as the whole picture.
constexpr int mostLayers = 2;
// A curve that stands for a quarter of a circle has its two control points this many radii from its ends.
constexpr float quarterLead = 0.5522847493f;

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
    const Vec2 near = radii * (1 - quarterLead);  // from the corner to a control point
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

CurvePath Ellipse(Vec2 centre, Vec2 radii) {
    CurvePath path{{{centre.x + radii.x, centre.y}}};
    for (const Vec2 from : {Vec2{1, 0}, {0, 1}, {-1, 0}, {0, -1}}) {
        const Vec2 to{-from.y, from.x};
        path.CurveTo(centre + (from + to * quarterLead) * radii, centre + (to + from * quarterLead) * radii,
                     centre + to * radii);
    }
    path.isClosed = true;
    return path;
}

std::vector<CurvePath> PathsOf(const pugi::xml_node& node) {
    const std::string_view name = node.name();
    const auto number = [&](const char* attribute) {
        const pugi::xml_attribute found = node.attribute(attribute);
        return found ? SvgWords(found.value()).Number() : 0;
    };
    if (name == "path") return ReadSvgPath(node.attribute("d").value());
    if (name == "rect") {
        const Rect rect{number("x"), number("y"), number("width"), number("height")};
        const float rx = number(node.attribute("rx") ? "rx" : "ry"),
                    ry = number(node.attribute("ry") ? "ry" : "rx");
        if (rect.IsEmpty()) return {};
        return {RoundedRect(rect, {std::min(rx, rect.w / 2), std::min(ry, rect.h / 2)})};
    }
    const bool isCircle = name == "circle";
    if (!isCircle && name != "ellipse") return {};
    const Vec2 radii{number(isCircle ? "r" : "rx"), number(isCircle ? "r" : "ry")};
    if (!(radii.x > 0 && radii.y > 0)) return {};
    return {Ellipse({number("cx"), number("cy")}, radii)};
}

Rect BoundsOf(const std::vector<CurvePath>& paths) {
    Rect bounds = paths.front().Bounds();
    for (const CurvePath& path : paths) {
        const Rect more = path.Bounds();
        const float left = std::min(bounds.x, more.x), top = std::min(bounds.y, more.y);
        bounds = {left, top, std::max(bounds.Right(), more.Right()) - left,
                  std::max(bounds.Bottom(), more.Bottom()) - top};
    }
    return bounds;
}

// "0.5" or "50%".
float ReadPart(std::string_view text) {
    const float number = SvgWords(text).Number();
    return text.ends_with('%') ? number / 100 : number;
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

// Calls take(name, value) for the attributes, and then for the properties in "style", which take precedence.
template <class F>
void ForEachProperty(const pugi::xml_node& node, F take) {
    for (const pugi::xml_attribute attribute : node.attributes())
        take(std::string_view(attribute.name()), std::string_view(attribute.value()));
    const auto trimmed = [](std::string_view text) {
        constexpr std::string_view blanks = " \t\r\n";
        text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
        return text.substr(0, text.find_last_not_of(blanks) + 1);
    };
    for (std::string_view style = node.attribute("style").value(); !style.empty();) {
        const std::string_view property = style.substr(0, style.find(';'));
        style.remove_prefix(std::min(property.size() + 1, style.size()));
        if (const size_t colon = property.find(':'); colon != property.npos)
            take(trimmed(property.substr(0, colon)), trimmed(property.substr(colon + 1)));
    }
}

struct SvgStyle {
    Matrix toDrawing;
    std::string_view fill = "#000", stroke = "none";
    float fillOpacity = 1, strokeOpacity = 1;
    float opacity = 1;  // of this element as a whole; not inherited
    int layers = 0;     // how many groups around it have an opacity
    bool isEvenOdd = false, isHidden = false;
    StrokeStyle line;

    // The style of an element inside this one.
    SvgStyle Inner(const pugi::xml_node& node) const {
        SvgStyle inner = *this;
        inner.opacity = 1;
        ForEachProperty(node, [&](std::string_view name, std::string_view value) { inner.Set(name, value); });
        return inner;
    }

private:
    void Set(std::string_view name, std::string_view value) {
        if (name == "transform")
            toDrawing = toDrawing * ReadSvgTransform(value);
        else if (name == "fill")
            fill = value;
        else if (name == "stroke")
            stroke = value;
        else if (name == "opacity")
            opacity = ReadPart(value);
        else if (name == "fill-opacity")
            fillOpacity = ReadPart(value);
        else if (name == "stroke-opacity")
            strokeOpacity = ReadPart(value);
        else if (name == "display")
            isHidden = value == "none";
        else if (name == "fill-rule")
            isEvenOdd = value == "evenodd";
        else if (name == "stroke-width")
            line.width = SvgWords(value).Number();
        else if (name == "stroke-linejoin")
            line.join = value == "round"   ? LineJoin::Round
                        : value == "bevel" ? LineJoin::Bevel
                                           : LineJoin::Miter;
        else if (name == "stroke-linecap")
            line.cap = value == "round"    ? LineCap::Round
                       : value == "square" ? LineCap::Square
                                           : LineCap::Butt;
        else if (name == "stroke-dasharray") {
            line.dashes = value == "none" ? std::vector<float>() : ReadSvgNumbers(value);
            if (std::ranges::any_of(line.dashes, [](float dash) { return !(dash > 0); })) line.dashes.clear();
        }
    }
};

class ShapeReader {
public:
    ShapeReader(const pugi::xml_node& root, const Rect& viewBox)
        : centre(viewBox.Centre()), reach(viewBox.Size() * farthest) {
        FindGradients(root);
    }

    // The node is a group, or all of the drawing.
    void Read(std::vector<Drawing::Shape>& shapes, const pugi::xml_node& group, SvgStyle style) {
        if (style.opacity < 1) {
            if (++style.layers > mostLayers) throw ImageError("too many nested groups with an opacity");
            Drawing::Shape& layer = shapes.emplace_back();
            layer.opacity = std::exchange(style.opacity, 1);
            return Read(layer.parts, group, style);
        }
        for (const pugi::xml_node child : group.children()) {
            const SvgStyle inner = style.Inner(child);
            if (inner.isHidden) continue;
            if (std::string_view(child.name()) == "g")
                Read(shapes, child, inner);
            else if (auto paths = PathsOf(child); !paths.empty())
                Add(shapes, std::move(paths), inner);
        }
    }

private:
    void FindGradients(const pugi::xml_node& node) {
        for (const pugi::xml_node child : node.children()) {
            const std::string_view name = child.name();
            if (name == "linearGradient" || name == "radialGradient")
                gradients[child.attribute("id").value()].first = child;
            FindGradients(child);
        }
    }

    void Add(std::vector<Drawing::Shape>& shapes, std::vector<CurvePath> paths, const SvgStyle& style) {
        if (++count > mostShapes) throw ImageError("too many shapes");
        const bool hasLine = style.stroke != "none" && style.line.width > 0;
        // Where a shape's line lies on its fill, the two must be made translucent together.
        const bool isLayer = style.opacity < 1 && hasLine && style.fill != "none";
        const float opacity = isLayer ? 1 : style.opacity;
        Drawing::Shape shape;
        shape.fill = FillOf(style.fill, style.fillOpacity, opacity, style, paths);
        shape.fill.isEvenOdd = style.isEvenOdd;
        if (hasLine) shape.stroke = FillOf(style.stroke, style.strokeOpacity, opacity, style, paths);
        shape.line = style.line;
        shape.paths = std::move(paths);
        const Matrix& matrix = style.toDrawing;
        const float scale = (std::hypot(matrix.a, matrix.c) + std::hypot(matrix.b, matrix.d)) / 2;
        shape.line.width *= scale;
        for (float& dash : shape.line.dashes) dash *= scale;
        bool isNear = shape.line.width <= std::max(reach.x, reach.y);
        for (CurvePath& path : shape.paths)
            for (Vec2& point : path.points) {
                point = matrix.Apply(point);
                isNear &= std::abs(point.x - centre.x) <= reach.x && std::abs(point.y - centre.y) <= reach.y;
            }
        if (!isNear) throw ImageError("a shape far larger than the drawing");
        std::vector<Drawing::Shape>& place =
            isLayer ? shapes.emplace_back(Drawing::Shape{.opacity = style.opacity}).parts : shapes;
        place.push_back(std::move(shape));
    }

    // The part of a gradient that all shapes using it share.
    struct Gradient {
        Fill::Kind kind{};
        std::array<float, 7> numbers{0, 0, 1, 0, 0.5f, 0.5f, 0.5f};  // x1, y1, x2, y2, cx, cy, r
        Matrix transform, place;
        bool isOfShape = true;  // placed in parts of the shape's size, or else in the drawing's units
        std::vector<std::pair<uint32_t, size_t>> stops;  // colours, and at which of the 256 steps
    };

    Fill FillOf(std::string_view paint, float ownOpacity, float opacity, const SvgStyle& style,
                const std::vector<CurvePath>& paths) {
        if (paint == "none") return {};
        if (!paint.starts_with("url(#")) {
            const std::optional<Color> color = Color::FromHex(paint);
            if (!color) throw ImageError(fmt::format("the colour \"{:.20}\"", paint));
            return {.kind = Fill::Kind::Plain, .colors = {Fainter(Argb(*color, ownOpacity), opacity)}};
        }
        const Gradient& gradient = GradientOf(paint.substr(4, paint.find(')') - 4));
        Fill fill{.kind = gradient.kind, .colors = ColorsOf(gradient, ownOpacity * opacity)};
        const Rect field = gradient.isOfShape ? BoundsOf(paths) : Rect{0, 0, 1, 1};
        const Matrix& place = gradient.place;
        const bool isAcrossLine =
            gradient.kind == Fill::Kind::Linear && Vec2{place.c, place.d} * field.Size() == Vec2();
        // A gradient also shows along a straight line, which has no width or no height.
        constexpr float thinnest = 1e-3f;
        const Matrix fromGradient =
            Matrix{std::max(field.w, thinnest), 0, 0, std::max(field.h, thinnest), field.x, field.y} * place;
        if (const auto inverse = (style.toDrawing * fromGradient).Inverse(); inverse && !isAcrossLine)
            fill.toGradient = *inverse;
        else  // a gradient without length, for instance: the whole shape has its last colour
            fill = {.kind = Fill::Kind::Plain, .colors = {fill.colors.back()}};
        return fill;
    }

    // The link is "#" and the name.
    const Gradient& GradientOf(std::string_view link, size_t linksBefore = 0) {
        const auto found = gradients.find(link.substr(1));
        if (found == gradients.end()) throw ImageError(fmt::format("no gradient {:.20}", link));
        if (linksBefore > mostLinks) throw ImageError("a gradient with too many links");
        auto& [node, read] = found->second;
        if (!read) read = ReadGradient(node, linksBefore);
        return *read;
    }

    Gradient ReadGradient(const pugi::xml_node& node, size_t linksBefore) {
        Gradient gradient;
        // Drawing programs keep the colours in one gradient, and link to it from others that place them.
        const std::string_view link = node.attribute(node.attribute("href") ? "href" : "xlink:href").value();
        if (!link.empty()) gradient = GradientOf(link, linksBefore + 1);
        static constexpr std::array names{"x1", "y1", "x2", "y2", "cx", "cy", "r"};
        for (size_t index = 0; index < names.size(); ++index)
            if (const pugi::xml_attribute number = node.attribute(names[index]))
                gradient.numbers[index] = ReadPart(number.value());
        if (const pugi::xml_attribute units = node.attribute("gradientUnits"))
            gradient.isOfShape = std::string_view(units.value()) != "userSpaceOnUse";
        if (const pugi::xml_attribute transform = node.attribute("gradientTransform"))
            gradient.transform = ReadSvgTransform(transform.value());
        const auto& [x1, y1, x2, y2, cx, cy, r] = gradient.numbers;
        const bool isLinear = std::string_view(node.name()) == "linearGradient";
        gradient.kind = isLinear ? Fill::Kind::Linear : Fill::Kind::Radial;
        gradient.place = gradient.transform * (isLinear ? Matrix{y2 - y1, x1 - x2, x2 - x1, y2 - y1, x1, y1}
                                                        : Matrix{r, 0, 0, r, cx, cy});
        if (node.child("stop")) gradient.stops.clear();
        for (const pugi::xml_node stop : node.children("stop")) {
            if (gradient.stops.size() == mostStops) throw ImageError("a gradient with too many colours");
            std::optional<Color> color = black;
            float opacity = 1, offset = 0;
            ForEachProperty(stop, [&](std::string_view name, std::string_view value) {
                if (name == "stop-color") color = Color::FromHex(value);
                if (name == "stop-opacity") opacity = ReadPart(value);
                if (name == "offset") offset = ReadPart(value);
            });
            if (!color) throw ImageError("a gradient with an unknown colour");
            gradient.stops.push_back(
                {Argb(*color, opacity), static_cast<size_t>(std::clamp(offset, 0.0f, 1.0f) * 255)});
        }
        return gradient;
    }

    // The gradient's colours in 256 steps.
    static std::vector<uint32_t> ColorsOf(const Gradient& gradient, float opacity) {
        std::vector<uint32_t> colors;
        uint32_t last = gradient.stops.empty() ? 0 : Fainter(gradient.stops.front().first, opacity);
        for (const auto& [color, end] : gradient.stops) {
            const uint32_t next = Fainter(color, opacity);
            const float step = 1 / static_cast<float>(std::max(end, colors.size() + 1) - colors.size());
            for (float part = 0; colors.size() < end; part += step)
                colors.push_back(Between(last, next, part));
            last = next;
        }
        colors.resize(256, last);
        return colors;
    }

    const Vec2 centre;
    const Vec2 reach;
    size_t count = 0;
    // By their names. Each is read once, when a shape first uses it: it can take up nearly all of the file.
    std::map<std::string, std::pair<pugi::xml_node, std::optional<Gradient>>, std::less<>> gradients;
};

}  // namespace

std::vector<Drawing::Shape> ReadSvgShapes(const pugi::xml_node& root, const Rect& viewBox) {
    std::vector<Drawing::Shape> shapes;
    ShapeReader(root, viewBox).Read(shapes, root, SvgStyle().Inner(root));
    return shapes;
}

}  // namespace engine
