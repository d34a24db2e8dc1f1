// The pictures of a button that steps through levels, such as speed or volume: one for each level.
#pragma once

#include <vector>

#include "engine/core/SceneObject.h"

namespace casino {

// Shows the picture of one level and no other, and returns that level. A level without a picture becomes the
// first one.
inline int ShowLevel(const std::vector<engine::Ref<engine::SceneObject>>& graphics, int level) {
    if (level < 0 || level >= std::ssize(graphics)) level = 0;
    for (size_t index = 0; index < graphics.size(); ++index)
        graphics[index]->SetActive(static_cast<int>(index) == level);
    return level;
}

}  // namespace casino
