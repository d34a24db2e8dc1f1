// Writes the name of a result for the player. The S that makes a rank plural is set small, or "4 5S thru KS"
// would read as forty-five.
#pragma once

#include <string>
#include <string_view>

#include <fmt/format.h>

#include "engine/ui/Label.h"

namespace casino::poker {

inline void ShowResultName(engine::Label& label, std::string_view name) {
    std::string text;
    for (size_t index = 0; index < name.size(); ++index) {
        const bool followsRank =
            index > 0 && std::string_view("0123456789JQK").find(name[index - 1]) != name.npos;
        if (name[index] == 'S' && followsRank)
            text += fmt::format("<size={:.0f}>S</size>", label.Style().size * 0.72f);
        else
            text += name[index];
    }
    label.SetText(text);
}

}  // namespace casino::poker
