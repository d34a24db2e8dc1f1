#include "poker/games/changedcard/wintrebe/WintrebeDealingSystem.h"

#include "engine/core/Random.h"
#include "foundation/Instance.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/changedcard/wintrebe/WintrebeBonusBehaviour.h"
#include "poker/games/changedcard/wintrebe/WintrebeCustomPaytable.h"
#include "poker/games/changedcard/wintrebe/WintrebePickScreen.h"
#include "poker/games/changedcard/wintrebe/WintrebeTables.h"
#include "services/startup/StandaloneGameCreator.h"

namespace casino::poker {

// In Triple Double Bonus four aces with their kicker pay as a royal flush does, and are not drawn to either.
class WintrebeEvalManagerBehaviour : public EvalManagerBehaviour {
    Category GetPCat(HandResultType result, bool& Unbeatable) override {
        if (result == HandResultType::FourOfAKind_AceKicker && activePaytable &&
            activePaytable->GetGameType() == GameType::TripleDoubleBonus)
            Unbeatable = true;
        return EvalManagerBehaviour::GetPCat(result, Unbeatable);
    }
};

REGISTER_COMPONENT(WintrebeEvalManagerBehaviour);
REGISTER_COMPONENT(WintrebeDealingSystem);

bool WintrebeDealingSystem::ShallTrigger() {
    const WintrebeCustomPaytable* paytable = WintrebeCustomPaytable::Active();
    if (!paytable || !BettingSystem::instance->EveryHandHasBonus()) return false;
    const WintrebePickScreen& picker = *Instance<WintrebePickScreen>();
    if (picker.AmountPicked() == cardsInHand) return false;
    if (picker.WintrebePicked.Get().value_or(false)) return true;
    if (const auto& standalone = StandaloneGameCreator::instance)
        return standalone->doSetStandalone && engine::TheRandom().Range(0, 2) == 0;
    return engine::TheRandom().Range(0, WintrebeTable::bonusMaximum) < paytable->BonusTrigger();
}

void WintrebeDealingSystem::BeginDealing() {
    chosenCards.reset();
    if (ShallTrigger()) {
        const WintrebeCustomPaytable& paytable = *WintrebeCustomPaytable::Active();
        const std::vector<int> picked = Instance<WintrebePickScreen>()->GetPickedCodes();
        chosenCards = picked.empty() ? paytable.GetDealCards() : paytable.GetDealCardsWithPicked(picked);
    }
    DealingSystem::BeginDealing();
}

void WintrebeDealingSystem::OnDealCard(const DealCardRequest& R) {
    DealCardRequest request = R;
    if (chosenCards) request.SetSpecificCard(Card((*chosenCards)[R.Card]));
    DealingSystem::OnDealCard(request);
}

void WintrebeDealingSystem::BeforeCard(const DealCardRequest& R) {
    if (!IsDealing() || !chosenCards || R.Card != cardsInHand - 1 || IsInstant()) return;
    WintrebeBonusBehaviour& feature = *WintrebeBonusBehaviour::instance;
    LockWhile(feature, feature.TriggerBonus());
}

void WintrebeDealingSystem::PlayWinSound(int iHandIndex, HandResultType result) {
    ResultSounds::PlayResultOf(GetHand(iHandIndex), result);
}

}  // namespace casino::poker
