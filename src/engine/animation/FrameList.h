// The pictures of an animation, from a text such as "keno/egg-1..12 keno/egg-open": names separated by
// spaces, where one entry can stand for a row of numbered pictures. "01..12" counts with leading zeros.
#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/Pictures.h"

namespace engine {

std::vector<PictureRef> ReadFrames(std::string_view text);

}  // namespace engine
