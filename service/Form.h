// What a request brings along: the values in its address and in its body, by name.
#pragma once

#include <charconv>
#include <map>
#include <string>
#include <string_view>

namespace service {

class Form {
public:
    std::multimap<std::string, std::string> values;

    // Adds what a text like "name=Ida+Moor&word=%C3%A4" holds. False when the form is too large to be
    // genuine: it would take many times the memory of its text.
    bool Read(std::string_view text);

    bool Has(const std::string& name) const { return values.contains(name); }

    // If several values have this name, the first.
    const std::string& Text(const std::string& name) const {
        static const std::string none;
        const auto value = values.lower_bound(name);
        return value == values.end() || value->first != name ? none : value->second;
    }

    // -1, which is neither a valid id nor a valid amount, when the value is absent or not a whole number.
    int64_t Number(const std::string& name) const {
        const std::string& text = Text(name);
        int64_t number = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        return error == std::errc() && end == text.data() + text.size() ? number : -1;
    }
};

// "%C3%A4" becomes "ä"; anything else stays. In a form a plus stands for a blank.
std::string DecodeUrl(std::string_view text, char plus = '+');

}  // namespace service
