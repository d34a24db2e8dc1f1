#include "engine/store/Digest.h"

#include <charconv>
#include <stdexcept>

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace engine {

namespace {

std::string HexOf(const EVP_MD* kind, std::string_view bytes) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(digest.data()), &size, kind,
                    nullptr))
        throw std::runtime_error("The system's cryptography library refuses a digest");
    return ToHex(std::string_view(digest).substr(0, size));
}

}  // namespace

std::string Md5Hex(std::string_view bytes) { return HexOf(EVP_md5(), bytes); }
std::string Sha1Hex(std::string_view bytes) { return HexOf(EVP_sha1(), bytes); }
std::string Sha256Hex(std::string_view bytes) { return HexOf(EVP_sha256(), bytes); }

std::string SecureRandomHex(int bytes) {
    std::string random(bytes, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(random.data()), bytes) != 1)
        throw std::runtime_error("The system has no secure random numbers");
    return ToHex(random);
}

std::string ToHex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const unsigned char byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

std::string FromHex(std::string_view digits) {
    std::string bytes;
    bytes.reserve(digits.size() / 2);
    for (size_t i = 0; i < digits.size(); i += 2) {
        unsigned char byte = 0;
        const std::string_view pair = digits.substr(i, 2);
        const auto [end, error] = std::from_chars(pair.data(), pair.data() + pair.size(), byte, 16);
        if (error != std::errc() || end != pair.data() + 2) return {};
        bytes += static_cast<char>(byte);
    }
    return bytes;
}

}  // namespace engine
