// Digests, random keys and password hashes.
#pragma once

#include <string>
#include <string_view>

namespace service {

// Lower-case hexadecimal digests.
std::string Sha1(std::string_view text);
std::string Sha256(std::string_view text);

// 64 hexadecimal digits that nobody can guess.
std::string RandomKey();

// A salted hash that says how it was made: "cost$salt$hash". Each step of the cost doubles the work.
constexpr int usualPasswordCost = 14;
std::string HashPassword(std::string_view password, int cost = usualPasswordCost);
// False for every password when there is no hash.
bool IsPassword(std::string_view password, const std::string& hash);

// Takes no longer for a good guess than for a bad one. False when there is no secret.
bool IsSecret(std::string_view guess, std::string_view secret);

std::string Base64(std::string_view bytes);

// The bytes of a picture sent as "data:image/jpeg;base64,...", or nothing when it is not a JPEG picture.
std::string JpegFromDataUrl(std::string_view url);

}  // namespace service
