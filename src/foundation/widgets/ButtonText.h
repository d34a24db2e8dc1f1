// Changes the words on a button that the prefab `ui/button` has made.
#pragma once

#include <string_view>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace casino {

inline void SetButtonText(const engine::Button& button, std::string_view text) {
    button.Object().Need("Text").Need<engine::Label>().SetText(text);
}

}  // namespace casino
