#include "keno/single/nesbryn/NesbrynKenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPaytableBoard.h"
#include "keno/single/nesbryn/NesbrynKenoAudio.h"
#include "keno/single/nesbryn/NesbrynKenoBoard.h"
#include "keno/single/nesbryn/NesbrynKenoLabelNag.h"

namespace casino::keno {

REGISTER_COMPONENT(NesbrynKenoDrawAnimation);

void NesbrynKenoDrawAnimation::Describe(engine::Fields& fields) {
    KenoDrawAnimation::Describe(fields);
    fields("waypoints", pathWaypoints)("reveal", revealPosition)("finalScale", finalScale);
}

void NesbrynKenoDrawAnimation::OnStart() {
    for (const auto& waypoint : pathWaypoints) {
        const bool isFinal = waypoint->name.ends_with('F');
        path.push_back({waypoint->Position(), isFinal || waypoint->name.ends_with('B')});
        if (isFinal && finalPathLength == 0) finalPathLength = path.size();
    }
    if (path.empty()) path.push_back({startPosition->Position(), false});
    if (finalPathLength == 0) finalPathLength = path.size();
}

engine::Routine NesbrynKenoDrawAnimation::DrawChosenLoop() {
    co_await KenoDrawAnimation::DrawChosenLoop();
    const std::vector<int>& chosen = KenoGame::instance->GetCurrentChosen();
    co_await FlyFinalBall(chosen.size() - 1, chosen.back());
}

void NesbrynKenoDrawAnimation::DrawChosen(size_t index, int value) {
    if (index + 1 == KenoGame::instance->GetCurrentChosen().size()) return;
    auto& made = dynamic_cast<NesbrynKenoChosenValue&>(*MakeBall(index));
    made.ShowNumber(value, KenoBoard::instance->IsChosenAHit(value));
    made.Follow(path).OnDone([&made, target = targetPositions[index]->Position(),
                              seconds = GetFlightTime(index)] { made.MoveToFinalPosition(target, seconds); });
    OnChosenDrawn.Raise(value);
}

engine::Routine NesbrynKenoDrawAnimation::FlyFinalBall(size_t index, int value) {
    auto& made = dynamic_cast<NesbrynKenoChosenValue&>(*MakeBall(index));
    engine::SceneObject& object = made.Object();
    object.SetIndex(-1);
    made.SetFinalBall();
    made.Follow(std::span(path).first(finalPathLength));
    co_await engine::Seconds(NesbrynKenoChosenValue::secondsPerWaypoint *
                             static_cast<float>(finalPathLength));

    const float growing = (finalScale - 1) / 2;
    engine::RotateTo(object, 0, growing / 2);
    engine::MovePositionTo(object, revealPosition->Position(), growing).Ease(engine::Ease::OutQuad);
    engine::ScaleTo(object, finalScale, growing).Ease(engine::Ease::Linear);
    co_await engine::Seconds(growing);

    made.Reveal(value);
    const bool strikes = CallOnChosenDrawn(value);
    NesbrynKenoLabelNag::instance->ShowLabels(true, strikes);
    if (strikes) {
        Instance<NesbrynKenoBoard>()->SpawnLightning(value);
        NesbrynKenoAudio::Strike();
    }
    // The round goes on meanwhile.
    constexpr float shown = 0.7f, leaving = 0.35f;
    engine::MovePositionTo(object, targetPositions[index]->Position(), leaving).Delay(shown);
    engine::ScaleTo(object, 1.1f, leaving).Delay(shown);
}

bool NesbrynKenoDrawAnimation::CallOnChosenDrawn(int value) {
    constexpr float multiplier = 4;
    OnChosenDrawn.Raise(value);
    const KenoBoard& board = *KenoBoard::instance;
    if (!board.IsChosenAHit(value)) return false;
    KenoGame::instance->SetMultiplier(multiplier);
    const bool isWin = KenoGame::instance->IsWin();
    if (isWin)
        KenoPaytableBoard::instance->ShowHeader("4X WIN");
    else
        KenoAudio::Hit(board.Hits());
    return isWin;
}

}  // namespace casino::keno
