#include "keno/boards/ambrevo/displays/AmbrevoKenoSeePays.h"

#include "engine/core/Fields.h"
#include "keno/boards/ambrevo/displays/AmbrevoKenoPaysTable.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoBetSystem.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoSeePays);

void AmbrevoKenoSeePays::Describe(engine::Fields& fields) {
    fields("panel", panel)("paysPanels", paysPanels)("betUp", betUp)("betDown", betDown)("betText", betText);
}

void AmbrevoKenoSeePays::OnEnable() {
    Listen(betUp->OnClick, [this] { SetBet(bet + AmbrevoKenoBetSystem::step); });
    Listen(betDown->OnClick, [this] { SetBet(bet - AmbrevoKenoBetSystem::step); });
}

void AmbrevoKenoSeePays::Open() {
    panel->SetActive(true);
    SetBet(KenoBettingSystem::instance->MaxSingleBet());
}

void AmbrevoKenoSeePays::SetBet(int newBet) {
    bet = newBet;
    betText->SetText("BET " + std::to_string(bet));
    betUp->SetInteractable(bet < KenoBettingSystem::instance->MaxSingleBet());
    betDown->SetInteractable(bet > AmbrevoKenoBetSystem::step);
    for (const auto& table : paysPanels) table->PopulatePaysTexts(bet);
}

}  // namespace casino::keno
