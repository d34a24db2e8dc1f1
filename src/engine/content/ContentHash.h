#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// 128 bits by which a bundle's content is known: nobody can make other content that matches a given hash. The
// hash of all zeros is the invalid one, and stands for "not known".
class ContentHash {
public:
    // The first 32 digits of what `b2sum` prints for the same bytes.
    static ContentHash Of(std::string_view bytes);

    // Reads 32 hexadecimal digits; any other text gives the invalid hash.
    static ContentHash Parse(std::string_view text);

    std::string Text() const;
    bool IsValid() const { return *this != ContentHash(); }

    auto operator<=>(const ContentHash&) const = default;

private:
    std::array<uint8_t, 16> bytes{};
};

}  // namespace engine
