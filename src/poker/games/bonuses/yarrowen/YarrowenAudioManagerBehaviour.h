// Yarrowen's clip for each result, in its four game types.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class YarrowenAudioManagerBehaviour : public ResultSounds {
public:
    YarrowenAudioManagerBehaviour();

protected:
    int GetClipIndex(HandResultType result, GameType type) const override;
};

}  // namespace casino::poker
