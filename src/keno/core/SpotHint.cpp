#include "keno/core/SpotHint.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Input.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(SpotHint);

void SpotHint::Describe(engine::Fields& fields) { fields("prompt", prompt)("betLight", betLight); }

void SpotHint::OnEnable() {
    Listen(engine::TheInput().OnAnyPress, &SpotHint::OnPress);
    Listen(KenoBoard::OnPickRefused, &SpotHint::ShowPrompt);
    if (betLight)
        Listen(KenoBettingSystem::OnBetChanged, [this](int) { betLight->Object().SetActive(false); });
}

void SpotHint::OnPress(engine::Vec2 position) {
    if (!KenoGameStateManager::IsPicking()) return;
    const auto [object, button] = engine::TheInput().At(position);
    if (!button || button->IsAlive() || !object->Get<KenoBoardValue>()) return;
    ShowPrompt();
    if (!betLight || !KenoBettingSystem::instance->MustBetFirst()) return;
    betLight->Object().SetActive(true);
    betLight->Play("Flash");
}

void SpotHint::ShowPrompt() { engine::Punch(*prompt, 0.2f, 0.6f); }

}  // namespace casino::keno
