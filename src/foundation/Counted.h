// A number with what it counts: "1 point", "5,000 points".
#pragma once

#include <string>

#include "engine/Numbers.h"

namespace casino {

inline std::string Counted(int64_t count, const std::string& thing) {
    return engine::Grouped(count) + " " + thing + (count == 1 ? "" : "s");
}

}  // namespace casino
