// The letters of a text. In UTF-8 they take one to four bytes each, so a text is not cut just anywhere.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

std::ptrdiff_t CountLetters(std::string_view text);

// Where the letter begins that has a byte at this place, and where the one that begins there ends.
size_t StartOfLetter(std::string_view text, size_t place);
size_t EndOfLetter(std::string_view text, size_t place);

// The next letter of a text, which is shortened by it. Broken bytes become the replacement sign.
char32_t TakeLetter(std::string_view& text);
std::string Utf8(char32_t letter);

// A to Z made small; all others stay.
std::string InLowerCase(std::string text);

// The line, counted from 1, in which a place lies; for messages about files.
std::ptrdiff_t LineNumber(std::string_view text, std::ptrdiff_t place);

}  // namespace engine
