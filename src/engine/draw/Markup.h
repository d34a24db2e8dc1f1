// Reads texts with tags, letter by letter.
#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "engine/draw/Look.h"

namespace engine {

// Goes through a UTF-8 text. Broken bytes become the replacement character; tags that mean nothing are read
// as letters.
class MarkupReader {
public:
    // What the tags around a letter ask for.
    struct State {
        bool bold, italic;
        Color color;
        float size;
    };

    static constexpr float largestSize = 400;
    // Has no width and is never drawn; after a "<" it keeps a tag from being one.
    static constexpr char32_t wordJoiner = 0x2060;

    MarkupReader(std::string_view text, const TextStyle& style, const Look& look)
        : now{style.bold, style.italic, style.color, style.size}, rest(text), look(look) {}

    // Takes the next letter, after which Now() is the state that applies to it. Nothing at the end.
    std::optional<char32_t> Next();
    const State& Now() const { return now; }

private:
    bool TakeTag();
    bool Open(std::string_view tag);
    bool Close(std::string_view name);

    State now;
    std::string_view rest;
    const Look& look;
    std::vector<std::pair<std::string_view, State>> open;  // the open tags, with the state before each
};

}  // namespace engine
