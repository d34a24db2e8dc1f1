#include "engine/content/ContentHash.h"

#include <charconv>

#include <fmt/ranges.h>
#include <openssl/evp.h>

namespace engine {

ContentHash ContentHash::Of(std::string_view content) {
    // BLAKE2b takes about a millisecond a megabyte on any processor; SHA-256 only where the processor helps.
    std::array<uint8_t, EVP_MAX_MD_SIZE> digest;
    if (!EVP_Digest(content.data(), content.size(), digest.data(), nullptr, EVP_blake2b512(), nullptr))
        throw std::runtime_error("the content hash cannot be computed");
    ContentHash hash;
    std::copy_n(digest.begin(), hash.bytes.size(), hash.bytes.begin());
    return hash;
}

ContentHash ContentHash::Parse(std::string_view text) {
    ContentHash hash;
    if (text.size() != 2 * hash.bytes.size()) return {};
    for (size_t index = 0; index < hash.bytes.size(); ++index) {
        const char* digits = text.data() + 2 * index;
        if (std::from_chars(digits, digits + 2, hash.bytes[index], 16).ptr != digits + 2) return {};
    }
    return hash;
}

std::string ContentHash::Text() const { return fmt::format("{:02x}", fmt::join(bytes, "")); }

}  // namespace engine
