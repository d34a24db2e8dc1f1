#include "keno/core/SpotHint.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(SpotHint);

void SpotHint::Describe(engine::Fields& fields) {
    fields("prompt", prompt)("betLight", betLight)("start", start)("buttons", buttons);
}

void SpotHint::OnEnable() {
    Listen(engine::TheInput().OnAnyPress, &SpotHint::OnPress);
    Listen(KenoBoard::OnPickRefused, &SpotHint::ShowPrompt);
    if (betLight)
        Listen(KenoBettingSystem::OnBetChanged, [this](int) { betLight->Object().SetActive(false); });
}

void SpotHint::OnPress(engine::Vec2 position) {
    if (!KenoGameStateManager::IsPicking() || KenoBoard::instance->IsQuickPicking()) return;
    const auto [object, button] = engine::TheInput().At(position);
    if (!button || button->IsAlive()) return;
    const bool isStart = button == start.Get();
    if (!isStart && !std::ranges::count(buttons, object) && !object->Get<KenoBoardValue>()) return;
    const KenoBettingSystem& bets = *KenoBettingSystem::instance;
    const bool needsBet = betLight && bets.MustBetFirst();
    // The card that is shown has no bet, but START waits for the spots of another card, which has one.
    if (isStart && needsBet && bets.HasBet()) return;
    KenoBoard::OnPickRefused.Raise();
    if (!needsBet) return;
    betLight->Object().SetActive(true);
    betLight->Play("Flash");
}

void SpotHint::ShowPrompt() { engine::Punch(*prompt, 0.2f, 0.6f); }

}  // namespace casino::keno
