// The names of an enumeration's members as text, read from the compiler: for stored keys, scene files and
// logs. The enumeration needs the underlying type uint8_t: names are found by trying every value.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

namespace detail {

template <class E, E value>
constexpr std::string_view MemberName() {
    // "... [with E = Suit; E value = Suit::Clubs; ...]", or for a value without a member "... = (Suit)7; ..."
    std::string_view text = __PRETTY_FUNCTION__;
    text = text.substr(text.find("value = ") + 8);
    text = text.substr(0, text.find_first_of(";]"));
    if (text.front() == '(') return {};
    return text.substr(text.rfind(':') + 1);
}

template <class E, size_t... index>
constexpr std::array<std::string_view, sizeof...(index)> MemberNames(std::index_sequence<index...>) {
    static_assert(std::is_same_v<std::underlying_type_t<E>, uint8_t>,
                  "Declare this enumeration with ': uint8_t'");
    return {MemberName<E, static_cast<E>(index)>()...};
}

template <class E>
inline constexpr auto memberNames = MemberNames<E>(std::make_index_sequence<256>());

}  // namespace detail

// The member's name, or the empty text for a value without one.
template <class E>
constexpr std::string_view EnumName(E value) {
    return detail::memberNames<E>[static_cast<size_t>(value)];
}

template <class E>
constexpr std::optional<E> EnumFromName(std::string_view name) {
    for (size_t index = 0; index < detail::memberNames<E>.size(); ++index)
        if (!name.empty() && detail::memberNames<E>[index] == name) return static_cast<E>(index);
    return std::nullopt;
}

// All members' names, for messages that list the choices: "Clubs, Diamonds, Hearts, Spades".
template <class E>
std::string EnumNames() {
    std::string names;
    for (const std::string_view name : detail::memberNames<E>)
        if (!name.empty()) names.append(names.empty() ? "" : ", ").append(name);
    return names;
}

}  // namespace engine
