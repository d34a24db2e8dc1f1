#include "keno/core/KenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

void KenoChosenValue::Describe(engine::Fields& fields) {
    fields("valueText", valueText)("image", image)("hitPicture", hitPicture)("hitTextColor", hitTextColor);
}

void KenoChosenValue::Init(int value, engine::Vec2 target, float duration) {
    if (valueText) valueText->SetText(std::to_string(value));
    MoveToFinalPosition(target, duration);
    if (!KenoBoard::instance->IsChosenAHit(value)) return;
    if (image) image->SetName(hitPicture);
    if (valueText) valueText->SetColor(hitTextColor);
}

void KenoChosenValue::MoveToFinalPosition(engine::Vec2 target, float duration) {
    engine::MovePositionTo(Object(), target, duration).Ease(engine::Ease::InCircular);
    engine::RotateTo(Object(), 0, duration);
}

void KenoDrawAnimation::Describe(engine::Fields& fields) {
    fields("start", startPosition)("targets", targetPositions)("ball", ball)("machine", machine)(
        "reverse", reverseDrawTargets)("delay", delayBeforeFirst);
}

void KenoDrawAnimation::BeginAnimation() {
    if (isDrawing) return;
    isDrawing = true;
    if (machine) engine::RotateBy(*machine, 360, 1.2f).Ease(engine::Ease::Linear).Loop();
    chosenInstances.assign(static_cast<size_t>(KenoGame::instance->numDrawnNumbers), nullptr);
    Start(DrawChosenLoop());
    OnBeginDrawAnimation.Raise();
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
    isDrawing = false;
    AnimationComplete();
}

void KenoDrawAnimation::DrawChosen(size_t index, int value) {
    if (KenoChosenValue* made = MakeBall(index, value)) {
        // Later balls fly faster: the last ones hardly leave the chute before the draw is over.
        const float speed = KenoGameStateManager::GetGameSpeed();
        const float share = static_cast<float>(index) / static_cast<float>(KenoGame::instance->numDrawnNumbers);
        made->Init(value, targetPositions[index]->Position(), speed - speed * share);
    }
    OnChosenDrawn.Raise(value);
}

KenoChosenValue* KenoDrawAnimation::MakeBall(size_t index, int) {
    if (!startPosition || !ball || index >= targetPositions.size()) return nullptr;
    engine::SceneObject& copy = ball->Copy(startPosition->Parent());
    copy.SetActive(true);
    copy.scale = startPosition->scale;
    copy.SetPosition(startPosition->Position());
    if (index < chosenInstances.size()) chosenInstances[index] = copy;
    return &copy.Need<KenoChosenValue>();
}

void KenoDrawAnimation::AnimationComplete() {
    if (machine) engine::StopTweens(*machine);
    OnCompleteDrawAnimation.Raise();
}

void KenoDrawAnimation::ClearChosenInstances() {
    for (const auto& drawn : chosenInstances)
        if (drawn) drawn->Destroy();
    chosenInstances.clear();
}

}  // namespace casino::keno
