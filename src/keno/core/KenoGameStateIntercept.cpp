#include "keno/core/KenoGameStateIntercept.h"

#include "engine/core/Failure.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoGameStateIntercept);

void KenoGameStateIntercept::Hold(engine::Component& holder) { holders.emplace_back(holder); }

void KenoGameStateIntercept::Release(engine::Component& holder) {
    if (const auto found = std::ranges::find(holders, &holder, &engine::Ref<engine::Component>::Get);
        found != holders.end())
        holders.erase(found);
    if (isWaiting && !IsHeld()) ContinueGameState();
}

bool KenoGameStateIntercept::IsHeld() {
    std::erase_if(holders, [](const auto& holder) { return !holder || !holder->IsActing(); });
    return !holders.empty();
}

std::string KenoGameStateIntercept::Holders() {
    if (!IsHeld()) return "nobody";
    std::string names;
    for (const auto& holder : holders) names += (names.empty() ? "" : ", ") + engine::PlaceOf(holder.Get());
    return names;
}

void KenoGameStateIntercept::Intercept(KenoGameStateManager::GameState) {
    isWaiting = true;
    if (!IsHeld()) ContinueGameState();
}

void KenoGameStateIntercept::ContinueGameState() {
    isWaiting = false;
    KenoGameStateManager::instance->ContinueGameState();
}

void KenoGameStateIntercept::OnFrame() {
    if (isWaiting && !IsHeld()) ContinueGameState();
}

}  // namespace casino::keno
