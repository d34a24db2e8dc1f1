// A text laid out and drawn once, and kept as pixels until it changes.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/draw/TextStyle.h"

namespace engine {

class Font;
class Fonts;

// Understands <b>, <i>, <color=NAME or #rrggbb> and <size=N> with their closing tags, and line ends. Any
// other tag is shown as it stands. Changing the text, the style or the place costs nothing until it is next
// measured or drawn.
class TextBlock {
public:
    // For texts from outside that are put between tags of our own: their own tags lose their meaning.
    static std::string WithoutTags(std::string_view text);

    void SetText(std::string_view newText);
    const std::string& Text() const { return text; }
    void SetStyle(const TextStyle& newStyle);
    const TextStyle& Style() const { return style; }

    // The size that the text takes up without shrinking, wrapped to the width unless that is 0.
    Vec2 Measure(Fonts& fonts, float width = 0);
    // The size of its letters after shrinking to fit a place.
    float FittedSize(Fonts& fonts, Vec2 place);
    // Where the eye sees the text in its place: from the top of the capitals to the last base line.
    Rect Ink(Fonts& fonts, Vec2 place);

    // For Painter: the pixels for a place of that size, and how far their corner lies from that of the place.
    struct Drawn {
        const std::shared_ptr<Bitmap>& pixels;
        Vec2 offset;  // in logical units
        float scale;  // pixels in a logical unit
    };
    Drawn Draw(Fonts& fonts, Vec2 place, float restingScale, float scale, uint32_t frame);

private:
    struct Letter {
        char32_t letter;
        Font* font;
        Color color;
        float size;     // as a multiple of the style's size
        float advance;  // for size 1, with kerning towards the next letter
        float x = 0;
        int line = 0;
    };
    struct Line {
        size_t first, last;
        float width, height, baseline;
    };

    void Parse(Fonts& fonts);
    // Breaks the text into lines and gives every letter its x. False when a word had to be broken.
    bool Arrange(float size, float width);
    void Fit(Vec2 place);
    Vec2 Extent() const;
    Vec2 CornerIn(Vec2 place) const;
    float TopOfCapitals() const;
    void Compose(float pixelScale);
    void AddShadow(float pixelScale);

    std::string text;
    TextStyle style;
    int parsedEdition = 0;  // of the fonts; 0 after a change
    bool isComposed = false;

    std::vector<Letter> letters;
    std::vector<Line> lines;
    Font* mainFont = nullptr;
    float fittedSize = 0;
    Vec2 fittedPlace;

    std::shared_ptr<Bitmap> image;  // replaced, not changed, while a frame holds it
    Vec2 inkOffset;  // from the top left of the text's extent to the corner of the pixels, in logical units
    float drawnScale = 0;
    float wishedScale = 0;
    uint32_t wishedSince = 0;
};

}  // namespace engine
