// Releases the numbers of each board's draw one by one. Once the player has skipped, the rest of the round's
// numbers come a whole draw at a time.
#pragma once

#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

class OBSorrelinKenoDrawAnimation : public KenoDrawAnimation {
public:
    static bool IsSkippingAnimations();
    void SetSkippingAnimations(bool skipping) { isSkippingAnimations = skipping; }

protected:
    void Describe(engine::Fields& fields) override;
    engine::Routine DrawChosenLoop() override;
    float GetPauseBefore(size_t position) const override;

private:
    float pauseAfterSkipped = 0.1f;
    bool isSkippingAnimations = false;
};

}  // namespace casino::keno
