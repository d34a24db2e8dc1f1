// Yarrowen's clip for each result, in its four game types.
#pragma once

#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

namespace casino::poker {

class YarrowenAudioManagerBehaviour : public KM100_AudioManagerBehaviour {
public:
    YarrowenAudioManagerBehaviour();

protected:
    int GetClipIndex(HandResultType result, GameType type) const override;
};

}  // namespace casino::poker
