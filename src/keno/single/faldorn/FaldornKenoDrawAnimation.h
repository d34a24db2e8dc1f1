// The volcano throws the balls, from two places by turns. They are long in the air.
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
