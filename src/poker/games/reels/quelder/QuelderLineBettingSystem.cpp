#include "poker/games/reels/quelder/QuelderLineBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(QuelderLineBettingSystem);

BetLadder QuelderLineBettingSystem::Ladder() const {
    BetLadder ladder = BasicBetLineHandBettingSystem::Ladder();
    ladder.bonus = BonusBetPerHand;
    return ladder;
}

Bet QuelderLineBettingSystem::NextBet(BetButton button, const Bet& from) const {
    const HandBet stake = from.hands.front();
    const bool isAtTheTop = stake.coins == MaximumBetPerHand && from.lines == MaximumLinesPerHand;
    if (button == BetButton::SelectLines && (IsFirstPress() || isAtTheTop))
        return {{{.coins = 1}}, from.lines == 1 ? 2 : 1};
    if (button == BetButton::BetOne && isAtTheTop && stake.bonus == 0) return Ladder().BetMax();
    return BasicBetLineHandBettingSystem::NextBet(button, from);
}

void QuelderLineBettingSystem::PlaySoundForBet(BetButton button) {
    BasicBetLineHandBettingSystem::PlaySoundForBet(IsBonusBetActive() ? BetButton::BetMax : button);
}

}  // namespace casino::poker
