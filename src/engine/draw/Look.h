// The app's colours, fonts and text styles by name, as its art director wrote them down.
#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/TextStyle.h"

namespace engine {

// Read from a file like this; an entry may use the ones above it. The package of a font is for whoever
// installs it:
//   <look>
//     <color name="gold" value="#f7bb42"/>
//     <font name="title" package="fonts-lato" file="truetype/lato/Lato-Black.ttf"/>
//     <font name="body" package="fonts-lato" file="Lato-Regular.ttf" bold="Lato-Bold.ttf"/>
//     <text name="heading" font="title" size="44" color="gold" outline="2 #402000" shadow="0 3 4 #00000080"/>
//   </look>
class Look {
public:
    struct Font {
        std::string file;
        std::string bold;  // drawn thicker from the same file when there is none
    };

    // Adds to and replaces what is there. Wrong entries are logged with file and line and left out; false if
    // there were any.
    bool Load(std::string_view xml, std::string_view fileName);

    // A name from the look, one of the usual colour names, or "#rrggbb". Nothing for anything else.
    std::optional<Color> FindColor(std::string_view text) const;
    const TextStyle* FindText(std::string_view name) const;
    const Font* FindFont(std::string_view name) const;

private:
    template <class T>
    using Named = std::map<std::string, T, std::less<>>;

    Named<Color> colors;
    Named<Font> fonts;
    Named<TextStyle> texts;
};

}  // namespace engine
