// A draw whose balls float along a curve before they settle in their places. It is over when the last
// has settled.
#pragma once

#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

class YseldeKenoDrawAnimation : public KenoDrawAnimation {
protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    engine::Routine DrawChosenLoop() override;
    void DrawChosen(size_t index, int value) override;

private:
    static constexpr float floating = 1.25f, settling = 0.5f;

    std::vector<engine::Ref<engine::SceneObject>> pathWaypoints;
    std::vector<engine::Vec2> waypointPositions;
};

}  // namespace casino::keno
