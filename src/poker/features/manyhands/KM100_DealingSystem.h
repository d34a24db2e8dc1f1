// A dealer at whose table each drawn hand sounds its result, not its number.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class KM100_DealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType result) override {
        SoundResult(*this, iHandIndex, result);
    }
    // The same for a dealer of another family.
    static void SoundResult(const DealingSystem& dealer, int iHandIndex, HandResultType result);
};

}  // namespace casino::poker
