#include "poker/games/rows/stalbrin/StalbrinRound.h"

#include "foundation/Instance.h"
#include "poker/features/sounds/VelloranAudioManager.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/rows/stalbrin/StalbrinCustomPaytable.h"

namespace casino::poker {

REGISTER_COMPONENT(StalbrinBetSystem);
REGISTER_COMPONENT(StalbrinHand);
REGISTER_COMPONENT(StalbrinEvalManager);

BetLadder StalbrinBetSystem::Ladder() const {
    BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    ladder.handsShowBonus = true;
    return ladder;
}

Bet StalbrinBetSystem::NextBet(BetButton button, const Bet& from) const {
    Bet next = InitialSplitBetBettingSystem::NextBet(button, from);
    if (button != BetButton::BetMax && Ladder().HasBonus(next) && !Ladder().HasBonus(from))
        for (HandBet& hand : next.hands) hand.bonus = StalbrinCustomPaytable::firstLevel - hand.coins;
    return next;
}

// The two levels have the last two clips, however many steps lead up to them.
void StalbrinBetSystem::PlaySoundForBet(BetButton button) {
    if (button == BetButton::BetMax) return InitialSplitBetBettingSystem::PlaySoundForBet(button);
    constexpr int lastPlainClip = 13;
    const int level = GetBonusLevel();
    Instance<VelloranAudioManager>()->BetUp(level > 0 ? lastPlainClip + level : GetBetStep());
}

int StalbrinHand::PayFor(HandResultType result) const {
    return GameStateManagerBehaviour::CollectWinnings(result, GetStake(), HandIndex, true, false);
}

Category StalbrinEvalManager::GetPCat(HandResultType H, bool& Unbeatable) {
    constexpr int topAward = 6000;
    const int stake = BettingSystem::instance->GetCurrentBet(0);
    if (H == HandResultType::FourOfAKind_AceKicker || activePaytable->CalculateWinnings(H, stake) == topAward)
        Unbeatable = true;
    return EvalManagerBehaviour::GetPCat(H, Unbeatable);
}

}  // namespace casino::poker
