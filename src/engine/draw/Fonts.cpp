#include "engine/draw/Fonts.h"

#include <ft2build.h>
#include <hb.h>

#include "engine/Log.h"
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

namespace engine {

namespace {

constexpr size_t glyphMemory = size_t{24} << 20;
constexpr std::string_view lastResort = "DejaVuSans.ttf", signs = "Symbola_hint.ttf";
constexpr std::string_view systemFonts = "/usr/share/fonts";

bool IsFontFile(const std::filesystem::path& file) {
    return file.extension() == ".ttf" || file.extension() == ".otf" || file.extension() == ".ttc";
}

}  // namespace

Font::Font(FT_LibraryRec_* library, const std::filesystem::path& file, bool isThickened, bool isSlanted)
    : library(library), isThickened(isThickened), isSlanted(isSlanted) {
    if (FT_New_Face(library, file.c_str(), 0, &face) != 0)
        throw std::runtime_error("cannot read the font " + file.string());
    hb_blob_t* data = hb_blob_create_from_file(file.c_str());
    hb_face_t* tables = hb_face_create(data, 0);
    pairs = hb_font_create(tables);
    hb_face_destroy(tables);
    hb_blob_destroy(data);

    unit = 1.0f / static_cast<float>(std::max<int>(1, face->units_per_EM));
    ascent = static_cast<float>(face->ascender) * unit;
    descent = static_cast<float>(-face->descender) * unit;
    // Fonts state several line heights, and which one FreeType takes differs between releases of Lato.
    if (const auto* metrics = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(face, FT_SFNT_OS2));
        metrics && metrics->sTypoAscender > 0) {
        ascent = static_cast<float>(metrics->sTypoAscender) * unit;
        descent = static_cast<float>(-metrics->sTypoDescender) * unit;
    }
    capHeight = 0.7f;
    if (FT_Load_Char(face, 'H', FT_LOAD_NO_SCALE) == 0)
        capHeight = static_cast<float>(face->glyph->metrics.horiBearingY) * unit;
}

Font::~Font() {
    hb_font_destroy(pairs);
    FT_Done_Face(face);
}

bool Font::Has(char32_t letter) const { return FT_Get_Char_Index(face, letter) != 0; }

float Font::Advance(char32_t letter) {
    const auto known = advances.find(letter);
    if (known != advances.end()) return known->second;
    float advance = 0;
    if (FT_Load_Char(face, letter, FT_LOAD_NO_SCALE) == 0)
        advance = static_cast<float>(face->glyph->metrics.horiAdvance) * unit;
    return advances[letter] = advance;
}

float Font::Kerning(char32_t left, char32_t right) {
    const uint64_t pair = uint64_t{left} << 32 | right;
    const auto known = kerning.find(pair);
    if (known != kerning.end()) return known->second;

    hb_buffer_t* buffer = hb_buffer_create();
    const uint32_t letters[] = {left, right};
    hb_buffer_add_utf32(buffer, letters, 2, 0, 2);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);
    const hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START,
                                   HB_FEATURE_GLOBAL_END};
    hb_shape(pairs, buffer, &noLigatures, 1);
    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    const int moved =
        count == 2 ? positions[0].x_advance - hb_font_get_glyph_h_advance(pairs, glyphs[0].codepoint) : 0;
    hb_buffer_destroy(buffer);
    return kerning[pair] = static_cast<float>(moved) * unit;
}

const Glyph& Font::Draw(char32_t letter, float size, int quarter, float outline) {
    const auto size64 = static_cast<uint64_t>(std::clamp(size, 1.0f, 1000.0f) * 64);
    const auto outline64 = static_cast<uint64_t>(std::clamp(outline, 0.0f, 60.0f) * 64);
    const uint64_t key = letter | size64 << 21 | outline64 << 38 | static_cast<uint64_t>(quarter) << 50;
    const auto known = glyphs.find(key);
    if (known != glyphs.end()) return known->second;
    Glyph& drawn = glyphs[key];

    FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(size64), 72, 72);
    // Light hinting sharpens the horizontal strokes and leaves the widths alone.
    if (FT_Load_Char(face, letter, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return drawn;
    FT_Outline& shape = face->glyph->outline;
    if (isThickened) FT_Outline_Embolden(&shape, static_cast<FT_Pos>(size64 / 24));
    if (isSlanted) {
        FT_Matrix slant{0x10000, 0x3800, 0, 0x10000};
        FT_Outline_Transform(&shape, &slant);
    }
    FT_Outline_Translate(&shape, quarter * 16, 0);

    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph) != 0) return drawn;
    if (outline64 > 0) {
        FT_Stroker stroker = nullptr;
        if (FT_Stroker_New(library, &stroker) == 0) {
            FT_Stroker_Set(stroker, static_cast<FT_Fixed>(outline64), FT_STROKER_LINECAP_ROUND,
                           FT_STROKER_LINEJOIN_ROUND, 0);
            FT_Glyph_Stroke(&glyph, stroker, 1);
            FT_Stroker_Done(stroker);
        }
    }
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
        const auto* rendered = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const FT_Bitmap& bitmap = rendered->bitmap;
        drawn.left = rendered->left;
        drawn.top = -rendered->top;
        drawn.width = static_cast<int>(bitmap.width);
        drawn.height = static_cast<int>(bitmap.rows);
        drawn.mask.resize(static_cast<size_t>(drawn.width) * drawn.height);
        for (int y = 0; y < drawn.height; ++y)
            std::copy_n(bitmap.buffer + static_cast<ptrdiff_t>(y) * bitmap.pitch, drawn.width,
                        drawn.mask.data() + static_cast<size_t>(y) * drawn.width);
        memoryUsed += drawn.mask.size() + sizeof(Glyph);
    }
    FT_Done_Glyph(glyph);
    return drawn;
}

void Font::Forget() {
    glyphs.clear();
    memoryUsed = 0;
}

Fonts::Fonts(const Look& look, std::vector<std::filesystem::path> folders)
    : look(look), folders(std::move(folders)) {
    this->folders.emplace_back(systemFonts);
    if (FT_Init_FreeType(&library) != 0) throw std::runtime_error("the font library does not start");
}

Fonts::~Fonts() {
    fonts.clear();
    FT_Done_FreeType(library);
}

Font& Fonts::Find(std::string_view name, bool bold, bool italic) {
    for (const auto& [key, font] : fonts)
        if (key.bold == bold && key.italic == italic && key.name == name) return *font;
    return *fonts.emplace_back(Key{std::string(name), bold, italic}, Open(name, bold, italic)).second;
}

Font& Fonts::For(char32_t letter, Font& preferred) {
    if (letter < 128 || preferred.Has(letter)) return preferred;
    if (Font& complete = Find(lastResort, false, false); complete.Has(letter)) return complete;
    // Bold, as its strokes are thinner than those of any text.
    Font& signsAlone = Find(signs, true, false);
    return signsAlone.Has(letter) ? signsAlone : preferred;
}

void Fonts::LimitMemory() {
    size_t used = 0;
    for (const auto& [key, font] : fonts) used += font->MemoryUsed();
    if (used > glyphMemory)
        for (const auto& [key, font] : fonts) font->Forget();
}

void Fonts::Reload() {
    fonts.clear();
    ++edition;
}

std::filesystem::path Fonts::FindFile(std::string_view file) {
    for (const auto& folder : folders) {
        std::error_code ignored;
        if (std::filesystem::is_regular_file(folder / file, ignored)) return folder / file;
    }
    if (installed.empty())
        for (const auto& folder : folders) {
            std::error_code error;
            for (std::filesystem::recursive_directory_iterator entry(folder, error), end;
                 !error && entry != end; entry.increment(error))
                if (IsFontFile(entry->path()))
                    installed.emplace(entry->path().filename().string(), entry->path());
        }
    const auto found = installed.find(std::filesystem::path(file).filename().string());
    return found == installed.end() ? std::filesystem::path() : found->second;
}

std::unique_ptr<Font> Fonts::Open(std::string_view name, bool bold, bool italic) {
    const Look::Font* described = look.FindFont(name);
    const std::string_view regular = described      ? std::string_view(described->file)
                                     : name.empty() ? lastResort
                                                    : name;
    const bool hasBold = described && !described->bold.empty();
    const std::string_view file = bold && hasBold ? std::string_view(described->bold) : regular;

    const auto open = [&](const std::filesystem::path& path) -> std::unique_ptr<Font> {
        try {
            if (!path.empty()) return std::make_unique<Font>(library, path, bold && !hasBold, italic);
        } catch (const std::runtime_error& error) {
            log::Warning("{}", error.what());
        }
        return nullptr;
    };
    if (auto font = open(FindFile(file))) return font;
    log::Error("The font file {} is not in {} or cannot be read; using another", file, systemFonts);
    if (auto font = open(FindFile(lastResort))) return font;
    for (const auto& [name, path] : installed)
        if (auto font = open(path)) return font;
    throw std::runtime_error("there is no font on this machine");
}

}  // namespace engine
