#include "keno/single/yselde/YseldeKenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(YseldeKenoDrawAnimation);

void YseldeKenoDrawAnimation::Describe(engine::Fields& fields) {
    KenoDrawAnimation::Describe(fields);
    fields("waypoints", pathWaypoints);
}

void YseldeKenoDrawAnimation::OnStart() {
    for (const auto& waypoint : pathWaypoints) waypointPositions.push_back(waypoint->Position());
}

engine::Routine YseldeKenoDrawAnimation::DrawChosenLoop() {
    co_await KenoDrawAnimation::DrawChosenLoop();
    co_await engine::Seconds(floating + settling);
}

void YseldeKenoDrawAnimation::DrawChosen(size_t index, int value) {
    KenoChosenValue& made = *MakeBall(index);
    made.ShowNumber(value, KenoBoard::instance->IsChosenAHit(value));
    engine::MoveAlong(made.Object(), waypointPositions, floating)
        .Ease(engine::Ease::Linear)
        .OnDone([&made, target = targetPositions[index]->Position()] {
            made.MoveToFinalPosition(target, settling);
        });
    OnChosenDrawn.Raise(value);
}

}  // namespace casino::keno
