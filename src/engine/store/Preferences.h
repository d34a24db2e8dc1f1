// What the app remembers about its player in plain text: credits, speeds, volumes, choices.
#pragma once

#include "engine/store/Store.h"

namespace engine {

class Preferences : public Store {
public:
    explicit Preferences(const std::filesystem::path& path) : Store(path, std::nullopt) {}

    int GetInt(std::string_view key, int fallback = 0) const { return Get(key, fallback); }
    void SetInt(std::string_view key, int number) { Set(key, number); }

    float GetFloat(std::string_view key, float fallback = 0) const { return Get(key, fallback); }
    void SetFloat(std::string_view key, float number) { Set(key, number); }

private:
    template <class T>
    T Get(std::string_view key, T fallback) const {
        const T* number = Find<T>(key);
        return number ? *number : fallback;
    }
};

}  // namespace engine
