// Values that the service sends as text.
#pragma once

#include <string>
#include <string_view>

namespace casino {

// 0 when the text is not a whole number.
int ReadInt(std::string_view text);

// "Tom &amp; Ann" is "Tom & Ann".
std::string DecodeHtml(std::string_view text);

}  // namespace casino
