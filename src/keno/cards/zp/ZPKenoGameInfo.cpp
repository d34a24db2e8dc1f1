#include "keno/cards/zp/ZPKenoGameInfo.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Input.h"
#include "foundation/Instance.h"
#include "foundation/widgets/ButtonText.h"
#include "keno/cards/zp/ZPKenoBettingSystem.h"
#include "keno/cards/zp/ZPKenoGame.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoGameInfo);

void ZPKenoGameInfo::Describe(engine::Fields& fields) {
    KorvelleKenoGameInfo::Describe(fields);
    fields("seePaysButton", seePaysButton)("paysNote", paysNote)("multipliersNote", multipliersNote);
}

void ZPKenoGameInfo::OnEnable() {
    KorvelleKenoGameInfo::OnEnable();
    if (!seePaysButton) return;
    Listen(seePaysButton->OnClick, [this] {
        engine::TheInput().IgnoreSecondTap();
        SetPaysType(!showingPays);
    });
}

void ZPKenoGameInfo::SetPaysType(bool showPays) {
    if (!seePaysButton) return;
    showingPays = showPays;
    paysNote->SetActive(showPays);
    multipliersNote->SetActive(!showPays);
    SetButtonText(*seePaysButton, showPays ? "MULTIPLIERS" : "PAYS");
    SetBet(currentBet);
}

void ZPKenoGameInfo::BetUp() { SetBet(currentBet % KenoBettingSystem::instance->MaxSingleBet() + 1); }

void ZPKenoGameInfo::BetDown() {
    SetBet(currentBet > 1 ? currentBet - 1 : KenoBettingSystem::instance->MaxSingleBet());
}

std::string ZPKenoGameInfo::TextOfPay(int spots, int hits, int bet) const {
    if (spots < KenoGame::instance->minimumPicks || hits > spots) return "";
    if (!showingPays) {
        const int multiplier = ZPKenoGame::GetNextGameMultiplier(spots, hits);
        return multiplier > 1 ? fmt::format("x{}", multiplier) : "";
    }
    return paytable->GetWin(spots, hits) > 0 ? KorvelleKenoGameInfo::TextOfPay(spots, hits, bet) : " -------";
}

std::string ZPKenoGameInfo::TextOfBet(int bet) const {
    return KorvelleKenoGameInfo::TextOfBet(Instance<ZPKenoBettingSystem>()->CostOf(bet));
}

void ZPKenoGameInfo::UpdateDisplay(int bet) {
    KorvelleKenoGameInfo::UpdateDisplay(bet);
    betUp->SetInteractable(true);
    betDown->SetInteractable(true);
}

}  // namespace casino::keno
