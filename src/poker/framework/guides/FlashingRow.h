// One row of a list of pays, which flashes when it has been won: its light comes on and pulses, and its texts
// take another colour.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

namespace casino::poker {

class FlashingRow : public engine::Component {
public:
    // A row that is already flashing goes on undisturbed.
    void Flash();
    void StopFlashing();
    bool IsFlashing() const { return isFlashing; }

protected:
    void Describe(engine::Fields& fields) override;

private:
    void SetLit(bool isLit);

    engine::Ref<engine::SceneObject> light;
    engine::Color flashColor = engine::white;

    bool isFlashing = false;
    engine::Tween pulse;
};

}  // namespace casino::poker
