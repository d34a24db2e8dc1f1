// The draw of Nesbryn. The last ball leaves the others' path, grows over the board and only then shows its
// number; on a pick it makes the round pay four times as much.
#pragma once

#include "keno/core/KenoDrawAnimation.h"
#include "keno/single/nesbryn/NesbrynKenoChosenValue.h"

namespace casino::keno {

class NesbrynKenoDrawAnimation : public KenoDrawAnimation {
protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

    engine::Routine DrawChosenLoop() override;
    void DrawChosen(size_t index, int value) override;
    // Called when the last ball has shown its number. Returns whether it earns what the rule promises: then
    // lightning strikes, and the rule lights up.
    virtual bool CallOnChosenDrawn(int value);

private:
    engine::Routine FlyFinalBall(size_t index, int value);

    // Balls bounce at those whose names end in "B" or "F". The last ball leaves the path at the first "F".
    std::vector<engine::Ref<engine::SceneObject>> pathWaypoints;
    engine::Ref<engine::SceneObject> revealPosition;
    float finalScale = 2.5f;

    std::vector<NesbrynKenoChosenValue::Waypoint> path;
    size_t finalPathLength = 0;
};

}  // namespace casino::keno
