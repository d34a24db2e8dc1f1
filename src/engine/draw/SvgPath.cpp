#include "engine/draw/SvgPath.h"

#include <charconv>
#include <numbers>

#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

// In one list, such as that of a transform. Dashes are copied to each shape of their group.
constexpr size_t mostNumbers = 100;

void AddEllipticArc(CurvePath& path, Vec2 radii, float degrees, bool isLarge, bool isClockwise, Vec2 end) {
    // Leads from a space where the ellipse is a circle of radius 1.
    Matrix fromCircle = Matrix::Rotation(degrees) * Matrix::Scaling(radii);
    const std::optional<Matrix> toCircle = fromCircle.Inverse();
    if (!toCircle) return path.LineTo(end);
    Vec2 from = toCircle->Apply(path.End()), to = toCircle->Apply(end);
    if (from == to) return path.LineTo(end);
    // An ellipse that is too small to reach the end grows.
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
    if (!std::isfinite(sweep)) return path.LineTo(end);
    if (first.x * last.y < first.y * last.x) sweep = -sweep;
    if (isClockwise && sweep < 0) sweep += turn;
    if (!isClockwise && sweep > 0) sweep -= turn;
    // A quarter of a circle takes two curves, whichever way it has been rounded.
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

class PathReader {
public:
    explicit PathReader(std::string_view text) : words(text) {}

    std::vector<CurvePath> Read() {
        while (!words.IsAtEnd()) {
            if (const auto letter = words.Letter()) command = *letter;
            ReadSegment();
        }
        std::erase_if(paths, [](const CurvePath& path) { return path.points.size() == 1; });
        return std::move(paths);
    }

private:
    void ReadSegment() {
        const bool isRelative = command >= 'a';
        const char kind = static_cast<char>(isRelative ? command - 'a' + 'A' : command);
        const char before = std::exchange(lastKind, kind);
        origin = isRelative ? at : Vec2();
        if (kind == 'M') {
            at = Point();
            paths.push_back({{at}});
            command = isRelative ? 'l' : 'L';
            return;
        }
        if (paths.empty()) throw ImageError("a path without a beginning");
        if (kind == 'Z') {
            paths.back().Close();
            at = paths.back().End();
            command = 0;
            return;
        }
        if (paths.back().isClosed) paths.push_back({{at}});
        // A smooth curve continues only one of its own kind.
        const std::string_view sameKind = kind == 'S' ? "CS" : "QT";
        if (sameKind.find(before) == std::string_view::npos) bend = at;
        CurvePath& path = paths.back();
        if (kind == 'C' || kind == 'S')
            AddCubic(path, kind == 'S');
        else if (kind == 'Q' || kind == 'T')
            AddQuadratic(path, kind == 'T');
        else if (kind == 'A')
            AddArc(path);
        else
            AddLine(path, kind);
        at = path.End();
    }

    // A smooth curve leaves in the direction in which the last one has arrived.
    void AddCubic(CurvePath& path, bool isSmooth) {
        const Vec2 leaving = isSmooth ? at * 2 - bend : Point();
        bend = Point();
        path.CurveTo(leaving, bend, Point());
    }
    void AddQuadratic(CurvePath& path, bool isSmooth) {
        bend = isSmooth ? at * 2 - bend : Point();
        const Vec2 end = Point();
        path.CurveTo(at + (bend - at) * (2 / 3.0f), end + (bend - end) * (2 / 3.0f), end);
    }
    void AddArc(CurvePath& path) {
        const Vec2 radii = words.Point();
        const float degrees = words.Number();
        const bool isLarge = words.Flag(), isClockwise = words.Flag();
        AddEllipticArc(path, {std::abs(radii.x), std::abs(radii.y)}, degrees, isLarge, isClockwise, Point());
    }
    void AddLine(CurvePath& path, char kind) {
        if (kind == 'L')
            path.LineTo(Point());
        else if (kind == 'H')
            path.LineTo({origin.x + words.Number(), at.y});
        else if (kind == 'V')
            path.LineTo({at.x, origin.y + words.Number()});
        else
            throw ImageError(fmt::format("a path with \"{}\"", command));
    }
    Vec2 Point() { return origin + words.Point(); }

    SvgWords words;
    std::vector<CurvePath> paths;
    Vec2 at, bend;  // the pen, and the point towards which the last curve has bent
    Vec2 origin;    // from where the segment's numbers count
    char command = 0, lastKind = 0;
};

}  // namespace

bool SvgWords::IsAtEnd() {
    text.remove_prefix(std::min(text.find_first_not_of(" ,\t\r\n"), text.size()));
    return text.empty();
}

std::optional<char> SvgWords::Letter() {
    if (IsAtEnd() || !std::isalpha(static_cast<unsigned char>(text.front()))) return std::nullopt;
    const char letter = text.front();
    text.remove_prefix(1);
    return letter;
}

float SvgWords::Number() {
    float number = 0;
    const bool isThere = !IsAtEnd();
    const auto [after, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (!isThere || error != std::errc() || !std::isfinite(number))
        throw ImageError(fmt::format("no number at \"{:.20}\"", text));
    text.remove_prefix(after - text.data());
    return number;
}

Vec2 SvgWords::Point() {
    const float x = Number();
    return {x, Number()};
}

bool SvgWords::Flag() {
    if (IsAtEnd() || (text.front() != '0' && text.front() != '1'))
        throw ImageError(fmt::format("no 0 or 1 at \"{:.20}\"", text));
    const bool isSet = text.front() == '1';
    text.remove_prefix(1);
    return isSet;
}

std::vector<float> ReadSvgNumbers(std::string_view text) {
    std::vector<float> numbers;
    for (SvgWords words(text); !words.IsAtEnd();) {
        if (numbers.size() == mostNumbers) throw ImageError("too many numbers in a row");
        numbers.push_back(words.Number());
    }
    return numbers;
}

std::vector<CurvePath> ReadSvgPath(std::string_view text) { return PathReader(text).Read(); }

Matrix ReadSvgTransform(std::string_view text) {
    Matrix transform;
    while (true) {
        const size_t open = text.find('('), close = text.find(')');
        if (open == text.npos || close == text.npos || close < open) return transform;
        std::string_view kind = text.substr(0, open);
        kind.remove_prefix(std::min(kind.find_first_not_of(" ,\t\r\n"), kind.size()));
        std::vector<float> values = ReadSvgNumbers(text.substr(open + 1, close - open - 1));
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
        } else if (kind == "skewX" || kind == "skewY") {
            const float slope = std::tan(values[0] * std::numbers::pi_v<float> / 180);
            transform =
                transform * (kind == "skewX" ? Matrix{1, 0, slope, 1, 0, 0} : Matrix{1, slope, 0, 1, 0, 0});
        } else if (kind == "matrix" && count == 6)
            transform = transform * Matrix{values[0], values[1], values[2], values[3], values[4], values[5]};
        else
            throw ImageError(fmt::format("a transform with \"{:.20}\"", kind));
        text.remove_prefix(close + 1);
    }
}

}  // namespace engine
