// Texts inside web addresses and forms.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

using NamedTexts = std::vector<std::pair<std::string, std::string>>;

// Letters, digits and -._~ stay; any other byte becomes % and two hexadecimal digits.
std::string UrlEncode(std::string_view text);

// Reads "+" as a space. A % without two digits after it stays as it is.
std::string UrlDecode(std::string_view text);

// name=value&name=value, both sides encoded: the body of a form, or the query of an address.
std::string FormEncode(const NamedTexts& fields);

}  // namespace engine
