// The draw of the egg games with one card: a volcano throws the balls, from two places in turn, and they stay
// in the air for a long time.
#pragma once

#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

class FaldornKenoDrawAnimation : public KenoDrawAnimation {
protected:
    void Describe(engine::Fields& fields) override;
    void DrawChosen(size_t index, int value) override;
    float GetFlightTime(size_t index) const override;

private:
    engine::Ref<engine::SceneObject> additionalDrawStartPosition;
};

}  // namespace casino::keno
