#include "keno/core/KenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/widgets/ObjectPoolManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoDrawAnimation);

void KenoDrawAnimation::Describe(engine::Fields& fields) {
    fields("start", startPosition)("targets", targetPositions)("ball", ball);
    fields("machine", machine)("reverse", reverseDrawTargets);
}

void KenoDrawAnimation::BeginAnimation() {
    if (isDrawing) return;
    isDrawing = true;
    if (machine) engine::RotateBy(*machine, 360, 1.2f).Ease(engine::Ease::Linear).Loop();
    chosenInstances.assign(static_cast<size_t>(KenoGame::instance->numDrawnNumbers), nullptr);
    Start(Draw());
    OnBeginDrawAnimation.Raise();
}

engine::Routine KenoDrawAnimation::Draw() {
    co_await DrawChosenLoop();
    isDrawing = false;
    if (machine) engine::StopTweens(*machine);
    OnDrawEnded.Raise();
    AnimationComplete();
}

std::vector<size_t> KenoDrawAnimation::GetDrawOrder(size_t count) const {
    std::vector<size_t> order(count);
    std::iota(order.begin(), order.end(), size_t{0});
    if (reverseDrawTargets) std::ranges::reverse(order);
    return order;
}

float KenoDrawAnimation::GetPauseBefore(size_t) const { return KenoGameStateManager::GetGameSpeed(); }

engine::Routine KenoDrawAnimation::DrawChosenLoop() {
    co_await engine::Seconds(delayBeforeFirst);
    const std::vector<int> chosen = KenoGame::instance->GetCurrentChosen();
    const std::vector<size_t> order = GetDrawOrder(chosen.size());
    for (size_t position = 0; position < order.size(); ++position) {
        if (const float pause = GetPauseBefore(position); pause > 0) co_await engine::Seconds(pause);
        if (IsHeld()) co_await engine::Until([this] { return !IsHeld(); });
        DrawChosen(order[position], chosen[order[position]]);
    }
    if (IsHeld()) co_await engine::Until([this] { return !IsHeld(); });
}

void KenoDrawAnimation::DrawChosen(size_t index, int value) {
    if (KenoChosenValue* made = MakeBall(index))
        made->Init(value, targetPositions[index]->Position(), GetFlightTime(index));
    OnChosenDrawn.Raise(value);
}

float KenoDrawAnimation::GetFlightTime(size_t index) const {
    // Later balls fly faster, so that the last one is in its place when the draw is over.
    const float share = static_cast<float>(index) / static_cast<float>(KenoGame::instance->numDrawnNumbers);
    return KenoGameStateManager::GetGameSpeed() * (1 - share);
}

KenoChosenValue* KenoDrawAnimation::MakeBall(size_t index) {
    if (!startPosition || !ball || index >= targetPositions.size()) return nullptr;
    engine::SceneObject& made =
        ObjectPoolManager::instance->CreatePooled(*ball, startPosition->Position(), ball->rotation);
    made.scale = startPosition->scale;
    if (index < chosenInstances.size()) chosenInstances[index] = made;
    return &made.Need<KenoChosenValue>();
}

void KenoDrawAnimation::AnimationComplete() { OnCompleteDrawAnimation.Raise(); }

void KenoDrawAnimation::ShowAgain(std::span<const int> numbers) {
    ClearChosenInstances();
    chosenInstances.resize(numbers.size());
    const std::vector<size_t> order = GetDrawOrder(numbers.size());
    for (size_t position = 0; position < order.size(); ++position)
        if (KenoChosenValue* made = MakeBall(order[position]))
            made->Init(numbers[position], targetPositions[order[position]]->Position(), 0);
}

void KenoDrawAnimation::ClearChosenInstances() {
    for (const auto& drawn : chosenInstances) {
        if (!drawn) continue;
        engine::StopTweens(*drawn);
        ObjectPoolManager::instance->DestroyPooled(*drawn);
    }
    chosenInstances.clear();
}

}  // namespace casino::keno
