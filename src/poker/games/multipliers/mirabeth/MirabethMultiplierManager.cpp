#include "poker/games/multipliers/mirabeth/MirabethMultiplierManager.h"

#include "engine/core/Random.h"
#include "poker/features/pays/PlaceInPays.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(MirabethMultiplierManager);

// Each row has the values of the one above it, starting three places later, so each column raises other rows.
int MirabethMultiplierManager::GetMultiplier(const Paytable& paytable, HandResultType result, int column) {
    constexpr std::array<int, columns> topRow{1, 2, 1, 3, 1, 2, 1, 5, 1, 2};
    const std::optional<int> place = PlaceInPays(paytable, result);
    return place ? topRow[(column + 3 * *place) % columns] : 1;
}

int MirabethMultiplierManager::GetMultiplier(HandResultType result) const {
    if (!multiplierSelection) return 1;
    return GetMultiplier(*GameStateManagerBehaviour::GetActivePaytable(), result, *multiplierSelection);
}

void MirabethMultiplierManager::OnEnable() {
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&MirabethMultiplierManager::DrawColumn);
    ListenTo<PublicMessage::DealEvaluationsBegin>(&MirabethMultiplierManager::Clear);
    ListenTo<PublicMessage::MirabethClearMultiplierTabs>(&MirabethMultiplierManager::Clear);
    Listen(CreditsInPlay::OnClearLastRound, &MirabethMultiplierManager::Clear);
    ListenTo<Message::OnPaytableSet>(&MirabethMultiplierManager::Clear);
}

void MirabethMultiplierManager::DrawColumn() {
    if (!BettingSystem::instance->EveryHandHasBonus()) return;
    multiplierSelection = forcedColumn.Take().value_or(engine::TheRandom().Range(0, columns));
    OnColumnChanged.Raise();
}

void MirabethMultiplierManager::Clear() {
    if (std::exchange(multiplierSelection, std::nullopt)) OnColumnChanged.Raise();
}

}  // namespace casino::poker
