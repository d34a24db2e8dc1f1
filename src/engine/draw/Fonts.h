// Font files, and the shapes of their letters once they have been drawn.
#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/Look.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_font_t;

namespace engine {

// One letter at one size, as a mask. Left and top lead from the pen on the base line to the mask's corner.
struct Glyph {
    int left = 0, top = 0, width = 0, height = 0;
    std::vector<uint8_t> mask;
};

// One typeface. Lengths are for a text of size 1, so that a layout is the same on every screen.
class Font {
public:
    // Throws when the file is no font.
    Font(FT_LibraryRec_* library, const std::filesystem::path& file, bool isThickened, bool isSlanted);
    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    float Ascent() const { return ascent; }
    float Descent() const { return descent; }
    float CapHeight() const { return capHeight; }
    bool Has(char32_t letter) const;
    float Advance(char32_t letter);
    // How much closer or further apart two neighbours stand than their widths say.
    float Kerning(char32_t left, char32_t right);

    // Sizes in pixels. The pen stands that many quarters of a pixel to the right. With an outline, the glyph
    // is the outline alone.
    const Glyph& Draw(char32_t letter, float size, int quarter, float outline);

    size_t MemoryUsed() const { return memoryUsed; }
    void Forget();

private:
    FT_LibraryRec_* library;
    FT_FaceRec_* face = nullptr;
    hb_font_t* pairs = nullptr;  // knows the kerning
    bool isThickened, isSlanted;
    float ascent, descent, capHeight;
    float unit;  // one unit of the font file
    std::unordered_map<char32_t, float> advances;
    std::unordered_map<uint64_t, float> kerning;
    std::unordered_map<uint64_t, Glyph> glyphs;
    size_t memoryUsed = 0;
};

// Finds fonts by their names in the look. Their files are looked for in the given folders, and among the
// system's fonts.
class Fonts {
public:
    explicit Fonts(const Look& look, std::vector<std::filesystem::path> folders = {});
    ~Fonts();

    const Look& GetLook() const { return look; }
    // A missing or damaged font is logged once and replaced: this fails only on a machine without any font.
    Font& Find(std::string_view name, bool bold, bool italic);
    // A font that has the letter: the given one, or the most complete one of the system, or one of signs (👍).
    Font& For(char32_t letter, Font& preferred);
    // To be called between two texts: forgets letters when there are too many.
    void LimitMemory();
    // Opens all fonts again, after the look has changed. Texts notice it by the edition.
    void Reload();
    int Edition() const { return edition; }

private:
    struct Key {
        std::string name;
        bool bold, italic;
    };

    std::filesystem::path FindFile(std::string_view file);
    std::unique_ptr<Font> Open(std::string_view name, bool bold, bool italic);

    const Look& look;
    std::vector<std::filesystem::path> folders;
    // By file name, filled when first needed.
    std::map<std::string, std::filesystem::path, std::less<>> installed;
    FT_LibraryRec_* library = nullptr;
    int edition = 1;
    std::vector<std::pair<Key, std::unique_ptr<Font>>> fonts;
};

}  // namespace engine
