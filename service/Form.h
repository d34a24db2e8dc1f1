// What a request brings along: the values in its address and in its body, by name.
#pragma once

#include <charconv>
#include <map>
#include <string>

namespace service {

class Form {
public:
    std::multimap<std::string, std::string> values;

    bool Has(const std::string& name) const { return values.contains(name); }

    std::string Text(const std::string& name) const {
        const auto value = values.find(name);
        return value == values.end() ? std::string() : value->second;
    }

    // -1, which is no valid id and no valid amount, when the value is absent or no whole number.
    int64_t Number(const std::string& name) const {
        const std::string text = Text(name);
        int64_t number = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        return error == std::errc() && end == text.data() + text.size() && !text.empty() ? number : -1;
    }
};

}  // namespace service
