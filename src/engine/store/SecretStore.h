// What nobody but the app may read: credentials, the player's record, the device's key. Whoever opens the
// file without the password and the salt learns neither texts nor keys; whoever opens the store with wrong
// ones finds it empty.
#pragma once

#include "engine/store/Store.h"

namespace engine {

class SecretStore : public Store {
public:
    SecretStore(const std::filesystem::path& path, std::string_view password, std::string_view salt)
        : Store(path, path.empty() ? std::nullopt : std::optional<Seal>(std::in_place, password, salt)) {}
};

}  // namespace engine
