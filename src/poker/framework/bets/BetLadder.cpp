#include "poker/framework/bets/BetLadder.h"

#include <span>

namespace casino::poker {

Bet BetLadder::Step(BetButton button, const Bet& from) const {
    if (from.hands.empty()) return from;
    Bet next = [&] {
        switch (button) {
            case BetButton::BetOne:
                return BetOne(from);
            case BetButton::BetAllHands:
                return BetAllHands(from);
            case BetButton::SelectHands:
                return SelectHands(from);
            case BetButton::SelectLines:
                return SelectLines(from);
            case BetButton::BetMax:
                break;
        }
        return BetMax();
    }();
    const HandBet& first = next.hands.front();
    next.fixedBonus = first.coins == maximum && first.bonus == bonus ? fixedBonus : 0;
    return next;
}

Bet BetLadder::ZeroBet() const { return {std::vector<HandBet>(hands)}; }

Bet BetLadder::InitialBet() const { return OneCoinOn(initial, ZeroBet()); }

Bet BetLadder::BetMax() const {
    return {std::vector(hands, HandBet{maximum, bonus, sideMaximum}), lines, fixedBonus};
}

Bet BetLadder::BetOne(Bet bet) const {
    const int played = bet.HandsPlayed();
    if (played == 0) return OneCoinOn(Start::FirstHand, bet);

    if (climb == Climb::CoinByCoin) {
        HandBet& lowest = *std::ranges::min_element(bet.hands, {}, &HandBet::coins);
        if (lowest.coins < maximum) {
            ++lowest.coins;
            return bet;
        }
    } else if (climb != Climb::PlayedHands && played < hands && bet.hands.front().coins == 1) {
        if (climb == Climb::AllHandsFirst) return OneCoinOn(Start::AllHands, bet);
        bet.hands[played].coins = 1;
        return bet;
    }
    return RaisePlayedHands(bet, bonusGoes, betOneRestart);
}

Bet BetLadder::BetAllHands(Bet bet) const {
    const int played = bet.HandsPlayed(), first = bet.hands.front().coins;
    if (played == 0 || (played == 1 && first == 1 && hands > 1)) return OneCoinOn(Start::AllHands, bet);

    if (bet.hands.back().coins < first) {
        for (HandBet& hand : bet.hands) hand.coins = levelsHands ? first : std::min(hand.coins + 1, maximum);
        return bet;
    }
    return RaisePlayedHands(bet, bonusGoes == Bonus::HandByHand ? Bonus::AllAtOnce : bonusGoes,
                            betAllHandsRestart);
}

Bet BetLadder::SelectHands(Bet bet) const {
    const int played = bet.HandsPlayed();
    if (played == 0) return OneCoinOn(Start::FirstHand, bet);
    if (played < hands)
        bet.hands[played] = bet.hands.front();
    else
        std::fill(bet.hands.begin() + 1, bet.hands.end(), HandBet{});
    return bet;
}

Bet BetLadder::SelectLines(Bet bet) const {
    bet.lines = bet.lines % lines + 1;
    return bet;
}

bool BetLadder::HasBonus(const Bet& bet) const {
    if (bonus == 0) return fullBetCountsAsBonus && IsFull(bet);
    const int played = bet.HandsPlayed();
    return played > 0 && bet.hands[played - 1].bonus > 0;
}

Bet BetLadder::OneCoinOn(Start start, const Bet& from) const {
    const int count = start == Start::AllHands ? hands : start == Start::PlayedHands ? from.HandsPlayed() : 1;
    Bet bet = ZeroBet();
    bet.lines = from.lines;
    std::fill_n(bet.hands.begin(), std::min(count, hands), HandBet{1});
    return bet;
}

// The hands that play have equal coins here: they climb to the maximum, then take the bonus, then the side
// stake.
Bet BetLadder::RaisePlayedHands(Bet bet, Bonus bonusStep, Start restart) const {
    const std::span played = std::span(bet.hands).first(bet.HandsPlayed());
    const HandBet last = played.back();
    const bool sideClimbsAlong = sideMaximum > 0 && side == Side::Alongside;

    if (sideClimbsAlong && last.side < std::min(last.coins, sideMaximum)) {
        for (HandBet& hand : played) hand.side = std::min(hand.coins, sideMaximum);
    } else if (last.coins < maximum) {
        for (HandBet& hand : played) {
            ++hand.coins;
            if (sideClimbsAlong) hand.side = std::min(hand.coins, sideMaximum);
        }
    } else if (last.bonus < bonus && bonusStep == Bonus::HandByHand) {
        std::ranges::find(played, 0, &HandBet::bonus)->bonus = bonus;
    } else if (last.bonus < bonus && bonusStep == Bonus::AllAtOnce) {
        for (HandBet& hand : played) hand.bonus = bonus;
    } else if (last.side < sideMaximum) {
        for (HandBet& hand : played) ++hand.side;
    } else if (whenFull == WhenFull::StartAgain) {
        return OneCoinOn(restart, bet);
    }
    return bet;
}

}  // namespace casino::poker
