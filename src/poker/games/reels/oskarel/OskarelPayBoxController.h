// Reads Oskarel's winning lines out, one after another, before they are collected. Each result gets a box on
// a stack, which counts the lines that made it.
#pragma once

#include <vector>

#include "poker/features/reels/SpinHandInterfaceBehaviour.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class OskarelPayBoxController : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    struct PayBoxDisplay {
        HandResultType result;
        int count;
        engine::Ref<engine::SceneObject> payBox;
    };

    void OnChange(GameStateType next);
    engine::Routine ReadOut();
    void AddHand(const HandMask& mask);
    void Reset();

    std::vector<engine::Ref<SpinHandInterfaceBehaviour>> grids;
    engine::Ref<engine::SceneObject> boxTemplate;  // inactive: a picture to tint, "Count", "Name" and "Pay"
    float ShowLinesTime = 0.25f;                   // seconds a line
    std::vector<PayBoxDisplay> payBoxDisplay;      // from the top down
};

}  // namespace casino::poker
