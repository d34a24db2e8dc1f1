#include "keno/core/KenoGameInfo.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoGameInfo);
REGISTER_COMPONENT(KenoSeePaysColumn);

void KenoSeePaysColumn::Describe(engine::Fields& fields) { fields("texts", markedTexts); }

void KenoSeePaysColumn::WriteValue(int index, int value) {
    if (HasMarkSpot(index)) markedTexts[static_cast<size_t>(index)]->SetText(engine::Grouped(value));
}

void KenoGameInfo::Describe(engine::Fields& fields) {
    fields("container", container)("modes", modes)("bet", betLabel)("betDown", betDown)("betUp", betUp)(
        "close", close)("columns", columns)("canChangeBet", canChangeBet);
}

void KenoGameInfo::OnWake() {
    instance = *this;
    Close();
}

void KenoGameInfo::OnEnable() {
    Listen(KenoGameStateManager::OnUpdatePaytable, &KenoGameInfo::OnUpdatePaytable);
    Listen(KenoBettingSystem::OnBetChanged, &KenoGameInfo::OnBetChanged);
    Listen(betUp->OnClick, &KenoGameInfo::BetUp);
    Listen(betDown->OnClick, &KenoGameInfo::BetDown);
    Listen(close->OnClick, &KenoGameInfo::Close);
}

void KenoGameInfo::Open() { container->SetActive(true); }
void KenoGameInfo::Close() { container->SetActive(false); }
void KenoGameInfo::UpdateMode(GameInfoMode newMode) { modes->Select(static_cast<int>(newMode)); }

void KenoGameInfo::OnUpdatePaytable(const KenoPaytable& newPaytable) {
    paytable = &newPaytable;
    OnBetChanged(KenoBettingSystem::instance->GetCurrentBet());
}

void KenoGameInfo::OnBetChanged(int bet) { SetBet(canChangeBet ? bet : currentBet); }

void KenoGameInfo::SetBet(int bet) {
    currentBet = std::max(bet, 1);
    if (paytable) UpdateDisplay(currentBet);
}

void KenoGameInfo::UpdateDisplay(int bet) {
    for (int column = 0; column < std::ssize(columns); ++column) {
        int index = 0;
        for (const int pay : paytable->GetWinsForPick(column + 1)) {
            if (pay != 0)
                columns[static_cast<size_t>(column)]->WriteValue(index, engine::ToMoney(int64_t{bet} * pay));
            ++index;
        }
    }
    betUp->SetInteractable(canChangeBet && bet < KenoBettingSystem::instance->GetMaximumBet());
    betDown->SetInteractable(canChangeBet && bet > 1);
    betLabel->SetText("BET " + std::to_string(bet));
}

}  // namespace casino::keno
