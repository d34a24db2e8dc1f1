#include "engine/draw/TextBlock.h"

#include "engine/draw/Fonts.h"
#include "engine/draw/Markup.h"

namespace engine {

namespace {

constexpr uint32_t textSteadyFrames = 3;

// Whether it only joins its neighbours, or chooses their form. Some fonts have signs for such letters.
bool IsUnseen(char32_t letter) {
    return (letter >= 0x180b && letter <= 0x180f) || (letter >= 0x200b && letter <= 0x200f) ||
           (letter >= 0xfe00 && letter <= 0xfe0f) || (letter >= 0xe0000 && letter <= 0xe0fff);
}

// Each byte becomes the mean of those within the radius in its row, and then in its column.
void Blur(std::vector<uint8_t>& bytes, int width, int height, int radius) {
    static std::vector<uint8_t> before;
    static std::vector<uint16_t> sums;
    before = bytes;
    const auto share = static_cast<uint32_t>(65536 / (2 * radius + 1));
    for (int y = 0; y < height; ++y) {
        const uint8_t* from = before.data() + static_cast<size_t>(y) * width;
        uint8_t* to = bytes.data() + static_cast<size_t>(y) * width;
        uint32_t sum = 0;
        for (int x = -radius; x < width; ++x) {
            if (x + radius < width) sum += from[x + radius];
            if (x >= 0) to[x] = static_cast<uint8_t>(sum * share >> 16);
            if (x >= radius) sum -= from[x - radius];
        }
    }
    before = bytes;
    sums.assign(width, 0);
    for (int y = -radius; y < height; ++y) {
        const auto row = [&](int at) { return before.data() + static_cast<size_t>(at) * width; };
        if (y + radius < height)
            for (int x = 0; x < width; ++x) sums[x] += row(y + radius)[x];
        if (y >= 0)
            for (int x = 0; x < width; ++x)
                bytes[static_cast<size_t>(y) * width + x] = static_cast<uint8_t>(sums[x] * share >> 16);
        if (y >= radius)
            for (int x = 0; x < width; ++x) sums[x] -= row(y - radius)[x];
    }
}

}  // namespace

std::string TextBlock::WithoutTags(std::string_view text) {
    std::string plain;
    for (const char letter : text) {
        plain += letter;
        if (letter == '<') plain += "\u2060";
    }
    return plain;
}

void TextBlock::SetText(std::string_view newText) {
    if (newText == text) return;
    text = newText;
    parsedEdition = 0;
}

void TextBlock::SetStyle(const TextStyle& newStyle) {
    if (newStyle == style) return;
    style = newStyle;
    parsedEdition = 0;
}

void TextBlock::Parse(Fonts& fonts) {
    if (parsedEdition == fonts.Edition()) return;
    mainFont = &fonts.Find(style.font, style.bold, style.italic);
    parsedEdition = fonts.Edition();
    isComposed = false;
    fittedSize = 0;
    letters.clear();
    style.size = std::clamp(style.size, 1.0f, MarkupReader::largestSize);
    MarkupReader reader(text, style, fonts.GetLook());
    while (auto letter = reader.Next()) {
        if (letter == MarkupReader::wordJoiner || letter == '\r' || IsUnseen(*letter)) continue;
        if (letter == '\t') letter = ' ';
        const MarkupReader::State& state = reader.Now();
        Font& font = fonts.For(*letter, fonts.Find(style.font, state.bold, state.italic));
        if (!letters.empty() && letters.back().font == &font)
            letters.back().advance += font.Kerning(letters.back().letter, *letter);
        letters.push_back({.letter = *letter,
                           .font = &font,
                           .color = state.color,
                           .size = state.size / style.size,
                           .advance = letter == '\n' ? 0 : font.Advance(*letter)});
    }
}

bool TextBlock::Arrange(float size, float width) {
    bool isWhole = true;
    lines.clear();
    size_t first = 0;
    float baseline = 0;
    while (true) {
        // As many letters as fit; the line ends behind the last blank, or within a word that is too long for
        // any line.
        size_t last = first, afterBlank = first;
        float right = 0, ink = 0, inkAtBlank = 0;
        for (; last < letters.size() && letters[last].letter != '\n'; ++last) {
            Letter& letter = letters[last];
            const float advance = letter.advance * letter.size * size + style.letterSpacing;
            if (letter.letter == ' ') {
                inkAtBlank = ink;
                afterBlank = last + 1;
            } else {
                if (width > 0 && last > first && right + advance - style.letterSpacing > width + 0.01f) break;
                ink = right + advance - style.letterSpacing;
            }
            letter.x = right;
            right += advance;
        }
        const bool isBroken = last < letters.size() && letters[last].letter != '\n';
        if (isBroken && afterBlank > first) {
            last = afterBlank;
            ink = inkAtBlank;
        } else if (isBroken) {
            isWhole = false;
        }

        float largest = last > first ? 0 : 1;  // an empty line is as high as the usual size
        for (size_t index = first; index < last; ++index) {
            letters[index].line = static_cast<int>(lines.size());
            largest = std::max(largest, letters[index].size);
        }
        const float ascent = mainFont->Ascent() * largest * size,
                    descent = mainFont->Descent() * largest * size;
        const float height = (ascent + descent) * (lines.empty() ? 1 : style.lineSpacing);
        baseline += height - descent;
        lines.push_back({first, last, ink, height, baseline});
        baseline += descent;

        if (last == letters.size()) return isWhole;
        first = isBroken ? last : last + 1;
    }
}

Vec2 TextBlock::Extent() const {
    Vec2 extent;
    for (const Line& line : lines) {
        extent.x = std::max(extent.x, line.width);
        extent.y += line.height;
    }
    return extent;
}

void TextBlock::Fit(Vec2 place) {
    const bool dependsOnPlace = style.wrap || style.minSize > 0;
    if (fittedSize > 0 && (place == fittedPlace || !dependsOnPlace)) return;
    fittedPlace = place;
    isComposed = false;
    const auto fits = [&](float size) {
        const bool isWhole = Arrange(size, style.wrap ? place.x : 0);
        const Vec2 extent = Extent();
        return isWhole && (place.x <= 0 || extent.x <= place.x + 0.5f) &&
               (place.y <= 0 || extent.y <= place.y + 0.5f);
    };
    fittedSize = style.size;
    if (fits(style.size) || style.minSize <= 0 || style.minSize >= style.size) return;
    // Between a size that fits (or the smallest) and one that does not.
    float low = style.minSize, high = style.size;
    while (high - low > 0.5f) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    fittedSize = low;
    Arrange(fittedSize, style.wrap ? place.x : 0);
}

Vec2 TextBlock::Measure(Fonts& fonts, float width) {
    Parse(fonts);
    Arrange(style.size, width);
    fittedSize = 0;  // the arrangement may not be the one for its place
    return Extent();
}

float TextBlock::FittedSize(Fonts& fonts, Vec2 place) {
    Parse(fonts);
    Fit(place);
    return fittedSize;
}

TextBlock::Drawn TextBlock::Draw(Fonts& fonts, Vec2 place, float restingScale, float scale, uint32_t frame) {
    Parse(fonts);
    Fit(place);
    if (scale != wishedScale) {
        wishedScale = scale;
        wishedSince = frame;
    }
    // While an animation scales the text, its pixels are scaled. They are made again once it stands still.
    float neededScale = drawnScale > 0 ? drawnScale : restingScale;
    if (frame - wishedSince >= textSteadyFrames) neededScale = scale;
    if (!isComposed || neededScale != drawnScale) {
        fonts.LimitMemory();
        Compose(neededScale);
        isComposed = true;
    }

    return {image, CornerIn(place) + inkOffset, drawnScale};
}

Rect TextBlock::Ink(Fonts& fonts, Vec2 place) {
    Parse(fonts);
    Fit(place);
    const Vec2 corner = CornerIn(place);
    return {corner.x, corner.y + TopOfCapitals(), Extent().x, lines.back().baseline - TopOfCapitals()};
}

float TextBlock::TopOfCapitals() const { return lines.front().baseline - mainFont->CapHeight() * fittedSize; }

Vec2 TextBlock::CornerIn(Vec2 place) const {
    const Vec2 extent = Extent();
    Vec2 corner{Indent(style.align, place.x - extent.x), 0};
    if (style.verticalAlign == VerticalAlign::Bottom) corner.y = place.y - extent.y;
    // Centred by what the eye sees.
    if (style.verticalAlign == VerticalAlign::Middle)
        corner.y = (place.y - (lines.back().baseline + TopOfCapitals())) / 2;
    return corner;
}

void TextBlock::Compose(float pixelScale) {
    drawnScale = pixelScale;
    const float width = Extent().x;
    struct Placed {
        const Glyph* glyph;
        int x, y;
        Color color;
    };
    static std::vector<Placed> outlines, fills;
    outlines.clear();
    fills.clear();
    int left = 0, top = 0, right = 0, bottom = 0;
    const auto place = [&](std::vector<Placed>& list, const Letter& letter, float outline, Color color) {
        const Line& line = lines[letter.line];
        const float size = letter.size * fittedSize * pixelScale;
        // Small letters are placed to a quarter of a pixel, for even gaps.
        const float pen = (Indent(style.align, width - line.width) + letter.x) * pixelScale;
        const int quarters = size < 40 ? static_cast<int>(std::floor(pen * 4 + 0.5f))
                                       : 4 * static_cast<int>(std::floor(pen + 0.5f));
        const Glyph& glyph = letter.font->Draw(letter.letter, size, quarters & 3, outline * pixelScale);
        if (glyph.mask.empty()) return;
        const int x = (quarters >> 2) + glyph.left;
        const int y = static_cast<int>(std::lround(line.baseline * pixelScale)) + glyph.top;
        const bool isFirst = outlines.empty() && fills.empty();
        left = isFirst ? x : std::min(left, x);
        top = isFirst ? y : std::min(top, y);
        right = isFirst ? x + glyph.width : std::max(right, x + glyph.width);
        bottom = isFirst ? y + glyph.height : std::max(bottom, y + glyph.height);
        list.push_back({&glyph, x, y, color});
    };
    for (const Letter& letter : letters) {
        if (letter.letter == ' ' || letter.letter == '\n') continue;
        if (style.outline > 0) place(outlines, letter, style.outline, style.outlineColor);
        place(fills, letter, 0, letter.color);
    }

    const bool hasShadow = style.shadowColor.a > 0;
    if (hasShadow) {
        const int margin = static_cast<int>(std::ceil(2 * style.shadowBlur * pixelScale));
        const int x = static_cast<int>(std::lround(style.shadow.x * pixelScale)),
                  y = static_cast<int>(std::lround(style.shadow.y * pixelScale));
        left += std::min(0, x - margin);
        top += std::min(0, y - margin);
        right += std::max(0, x + margin);
        bottom += std::max(0, y + margin);
    }
    if (image.use_count() != 1) image = std::make_shared<Bitmap>();
    Bitmap& pixels = *image;
    pixels.Reset(std::min(right - left, 8192), std::min(bottom - top, 8192));
    inkOffset = Vec2{static_cast<float>(left), static_cast<float>(top)} / pixelScale;
    for (const auto* list : {&outlines, &fills})
        for (const Placed& placed : *list)
            pixels.Stamp(placed.glyph->mask.data(), placed.glyph->width, placed.glyph->height,
                         placed.x - left, placed.y - top, placed.color);
    if (hasShadow && !pixels.IsEmpty()) AddShadow(pixelScale);
}

// Puts the letters' own shape below them, moved and blurred.
void TextBlock::AddShadow(float pixelScale) {
    Bitmap& pixels = *image;
    const int width = pixels.Width(), height = pixels.Height();
    const int moveX = static_cast<int>(std::lround(style.shadow.x * pixelScale)),
              moveY = static_cast<int>(std::lround(style.shadow.y * pixelScale));
    static std::vector<uint8_t> shape;
    shape.assign(static_cast<size_t>(width) * height, 0);
    for (int y = std::max(0, moveY); y < std::min(height, height + moveY); ++y)
        for (int x = std::max(0, moveX); x < std::min(width, width + moveX); ++x)
            shape[static_cast<size_t>(y) * width + x] =
                static_cast<uint8_t>(pixels.Row(y - moveY)[x - moveX] >> 24);
    if (const int radius = static_cast<int>(std::lround(style.shadowBlur * pixelScale)); radius > 0)
        for (int pass = 0; pass < 2; ++pass) Blur(shape, width, height, radius);
    static Bitmap below;
    below.Reset(width, height);
    below.Stamp(shape.data(), width, height, 0, 0, style.shadowColor);
    below.Draw(pixels, pixels.Area(), 0, 0, pixels.Area());
    std::swap(below, pixels);
}

}  // namespace engine
