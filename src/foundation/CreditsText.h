// How poker writes credits: 4000, but 48,000.
#pragma once

#include <string>

#include "engine/Numbers.h"

namespace casino {

inline std::string CreditsText(int64_t credits) {
    return credits < 10'000 ? std::to_string(credits) : engine::Grouped(credits);
}

}  // namespace casino
