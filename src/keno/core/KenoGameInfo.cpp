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

void KenoSeePaysColumn::WriteValue(int index, std::string_view text) {
    if (HasMarkSpot(index)) markedTexts[static_cast<size_t>(index)]->SetText(text);
}

void KenoGameInfo::Describe(engine::Fields& fields) {
    fields("container", container)("modes", modes)("bet", betLabel)("betDown", betDown);
    fields("betUp", betUp)("close", close)("columns", columns)("canChangeBet", canChangeBet);
}

void KenoGameInfo::OnWake() {
    TakeRole(instance, *this);
    Close();
}

void KenoGameInfo::OnEnable() {
    Listen(KenoGameStateManager::OnUpdatePaytable, &KenoGameInfo::OnUpdatePaytable);
    Listen(KenoBettingSystem::OnBetChanged, &KenoGameInfo::OnBetChanged);
    Listen(betUp->OnClick, &KenoGameInfo::BetUp);
    Listen(betDown->OnClick, &KenoGameInfo::BetDown);
    Listen(close->OnClick, &KenoGameInfo::Close);
    Listen(modes->OnChange, &KenoGameInfo::OnModeChanged);
}

void KenoGameInfo::Open() { container->SetActive(true); }
void KenoGameInfo::Close() { container->SetActive(false); }
void KenoGameInfo::UpdateMode(GameInfoMode newMode) {
    modes->Select(static_cast<int>(newMode));
    OnModeChanged(static_cast<int>(newMode));
}

void KenoGameInfo::OnModeChanged(int mode) {
    static_cast<GameInfoMode>(mode) == GameInfoMode::SeePays ? SetSeePaysMode() : SetHelpMode();
}

void KenoGameInfo::SetPayFactor(int factor) {
    payFactor = factor;
    SetBet(currentBet);
}

void KenoGameInfo::OnUpdatePaytable(const KenoPaytable& newPaytable) {
    paytable = &newPaytable;
    for (int spots = 1; spots <= std::ssize(columns); ++spots)
        columns[static_cast<size_t>(spots - 1)]->Object().SetActive(paytable->GetLowestPayingHits(spots) > 0);
    OnBetChanged(KenoBettingSystem::instance->GetCurrentBet());
}

void KenoGameInfo::OnBetChanged(int bet) { SetBet(canChangeBet ? bet : currentBet); }

void KenoGameInfo::SetBet(int bet) {
    currentBet = std::max(std::min(bet, KenoBettingSystem::instance->MaxSingleBet()), 1);
    if (paytable) UpdateDisplay(currentBet);
}

std::string KenoGameInfo::TextOfPay(int spots, int hits, int bet) const {
    const int pay = paytable->GetWin(spots, hits);
    return pay > 0 ? engine::Grouped(engine::ToMoney(int64_t{bet} * pay * payFactor)) : "";
}

void KenoGameInfo::UpdateDisplay(int bet) {
    for (int spots = 1; spots <= std::ssize(columns); ++spots)
        for (int hits = 1; hits <= spots; ++hits)
            columns[static_cast<size_t>(spots - 1)]->WriteValue(hits - 1, TextOfPay(spots, hits, bet));
    betUp->SetInteractable(canChangeBet && bet < KenoBettingSystem::instance->MaxSingleBet());
    betDown->SetInteractable(canChangeBet && bet > 1);
    betLabel->SetText(TextOfBet(bet));
}

}  // namespace casino::keno
