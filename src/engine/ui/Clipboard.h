// What has been copied, here or in another program. Without a window it stays within the app.
#pragma once

#include <string>

namespace engine {

std::string ClipboardText();
void SetClipboardText(const std::string& text);

}  // namespace engine
