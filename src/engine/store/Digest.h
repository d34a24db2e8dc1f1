// Fingerprints of bytes and random texts, all in lower-case hexadecimal.
#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string Md5Hex(std::string_view bytes);
std::string Sha1Hex(std::string_view bytes);
std::string Sha256Hex(std::string_view bytes);

// Two digits a byte, from the system's secure source: for keys and identifiers that nobody may guess.
std::string SecureRandomHex(int bytes);

std::string ToHex(std::string_view bytes);
// Empty when the text is not a whole number of hexadecimal pairs.
std::string FromHex(std::string_view digits);

}  // namespace engine
