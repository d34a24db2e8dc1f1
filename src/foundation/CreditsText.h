// 4000, but 48,000: how credits are written in poker, and in keno's pays beside the board.
#pragma once

#include <string>

#include "engine/Numbers.h"

namespace casino {

inline std::string CreditsText(int64_t credits) {
    return credits < 10'000 ? std::to_string(credits) : engine::Grouped(credits);
}

}  // namespace casino
