#include "keno/cards/round/KorvelleKenoCard.h"

#include <fmt/format.h>

#include "engine/core/Random.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/StoredPicks.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoCard);

engine::Color KorvelleKenoCard::GetColor() const {
    return KorvelleKenoCardManager::instance->GetColor(cardIndex);
}

int KorvelleKenoCard::GetBet() const { return KorvelleKenoBettingSystem::instance->GetBetAtIndex(cardIndex); }

bool KorvelleKenoCard::IsPlaying() const {
    return GetBet() > 0 && !KorvelleKenoCardManager::instance->SitsOutBonus(*this);
}

bool KorvelleKenoCard::HasEnoughPicks() const { return picks >= KenoGame::instance->minimumPicks; }

void KorvelleKenoCard::SetPicked(int number, bool picked) {
    KorvelleKenoCardValue& value = cardValues.at(static_cast<size_t>(number - 1));
    if (std::exchange(value.Picked, picked) != picked) picks += picked ? 1 : -1;
}

void KorvelleKenoCard::Toggle(int number) {
    const bool wasPicked = GetValue(number).Picked;
    if (!wasPicked && picks >= KenoGame::instance->maximumPicks) return KenoBoard::OnPickRefused.Raise();
    SetPicked(number, !wasPicked);
    KenoAudio::Pick();
    OnPicked();
    KorvelleKenoCardManager::instance->OnValuePicked();
}

int KorvelleKenoCard::GetQuickPicks() const { return KenoGame::instance->GetQuickPicks(quickPicks); }

void KorvelleKenoCard::PickByChance(int count) {
    for (int number = 1; number <= KenoGame::highestNumber; ++number) SetPicked(number, false);
    while (picks < count) SetPicked(engine::TheRandom().Range(1, KenoGame::highestNumber + 1), true);
    KorvelleKenoCardManager::instance->OnValuePicked();
}

void KorvelleKenoCard::ClearPicks() { PickByChance(0); }

void KorvelleKenoCard::ValueDrawn(int number) {
    KorvelleKenoCardValue& value = cardValues.at(static_cast<size_t>(number - 1));
    if (!std::exchange(value.Drawn, true) && value.Picked) ++draws;
}

void KorvelleKenoCard::ClearDrawn() {
    for (KorvelleKenoCardValue& value : cardValues) value.Drawn = false;
    draws = 0;
}

int KorvelleKenoCard::GetPayout() const {
    return KenoGameStateManager::instance->CalculateWinnings(picks, draws, GetBet());
}

void KorvelleKenoCard::LoadCard() {
    saveKey = fmt::format("{}_Card_{}", KorvelleKenoCardManager::StorageKey(), GetLetter());
    for (const int number : LoadPicks(saveKey)) SetPicked(number, true);
    quickPicks = picks;
}

void KorvelleKenoCard::SaveCard() const {
    if (saveKey.empty()) return;
    StorePicks(saveKey, [this](int number) { return GetValue(number).Picked; });
}

}  // namespace casino::keno
