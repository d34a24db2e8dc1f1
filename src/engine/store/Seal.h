// Seals entries of a store so that only those who know the password and the salt can read them, or change
// them unnoticed.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>

#include "engine/store/StoreFile.h"

namespace engine {

class Seal {
public:
    // Takes some 12 ms, so that passwords cannot be tried in bulk.
    Seal(std::string_view password, std::string_view salt);

    // The name under which a key lies in the file: always the same, and it gives away nothing about the key.
    std::string NameOf(std::string_view key) const;

    StoredEntry Close(std::string_view key, std::string_view text) const;

    // The key and text again; none when the entry was sealed with another password or salt, or is damaged.
    std::optional<StoredEntry> Open(const StoredEntry& sealed) const;

private:
    std::array<unsigned char, 32> nameKey;
    std::array<unsigned char, 32> textKey;
};

}  // namespace engine
