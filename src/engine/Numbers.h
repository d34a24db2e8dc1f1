// Numbers as games need them: money that never wraps, pays that round halves to even, numbers as text.
#pragma once

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Clamps the amount to what 32 bits can hold.
constexpr int ToMoney(int64_t amount) {
    return static_cast<int>(
        std::clamp<int64_t>(amount, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

// Rounds to the nearest whole number, halves to the even neighbour: 2.5 gives 2, 3.5 gives 4.
inline int RoundToMoney(double amount) {
    return static_cast<int>(std::clamp<double>(std::nearbyint(amount), std::numeric_limits<int>::min(),
                                               std::numeric_limits<int>::max()));
}

// 1234567 as "1,234,567".
inline std::string Grouped(int64_t number) {
    std::string text = std::to_string(number);
    const size_t first = number < 0 ? 1 : 0;
    for (size_t end = text.size(); end > first + 3; end -= 3) text.insert(end - 3, ",");
    return text;
}

// Nothing unless the whole text is a finite number of this type.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool isWhole = error == std::errc() && end == text.data() + text.size();
    return isWhole && std::isfinite(number) ? std::optional(number) : std::nullopt;
}

}  // namespace engine
