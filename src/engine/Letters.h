// The letters of a text. In UTF-8 they take one to four bytes each, so a text cannot be cut just anywhere.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

std::ptrdiff_t CountLetters(std::string_view text);

// The start of the letter that the byte at this place belongs to: where to cut a text that is too long. A
// place at the end or beyond is returned as it is.
size_t StartOfLetter(std::string_view text, size_t place);
// The end of the letter that begins at this place.
size_t EndOfLetter(std::string_view text, size_t place);

// Takes the first letter off a text that is not empty. Broken bytes become the replacement character.
char32_t TakeLetter(std::string_view& text);
std::string Utf8(char32_t letter);

// Only A to Z are changed.
std::string InLowerCase(std::string text);

// The line, counted from 1, in which a place lies; for messages about files.
std::ptrdiff_t LineNumber(std::string_view text, std::ptrdiff_t place);

}  // namespace engine
