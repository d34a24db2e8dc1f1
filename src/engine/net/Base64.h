// Bytes as text, for forms and stores.
#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string EncodeBase64(std::string_view bytes);
// Empty when the text is not Base64.
std::string DecodeBase64(std::string_view text);

}  // namespace engine
