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
            case BetButton::BetFive:
                return BetFive(from);
            case BetButton::SelectTenHands:
                return SelectTenHands(from);
            case BetButton::BetMax:
                break;
        }
        return BetMax();
    }();
    const HandBet& first = next.hands.front();
    if (first.coins < maximum || first.bonus < bonus)
        next.fixedBonus = 0;
    else if (fixedBonusGoes == Fixed::WithTheHands)
        next.fixedBonus = BetMax().fixedBonus;
    return next;
}

Bet BetLadder::ZeroBet() const { return {std::vector<HandBet>(hands)}; }

Bet BetLadder::InitialBet() const { return OneCoinOn(initial, ZeroBet()); }

Bet BetLadder::BetMax() const {
    return {std::vector(hands, HandBet{maximum, bonus, sideMaximum}), lines,
            fixedBonuses.empty() ? 0 : fixedBonuses.back()};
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
    return RaisePlayedHands(bet, bonusGoes, whenFull.betOne, betOneRestart);
}

Bet BetLadder::BetAllHands(Bet bet) const {
    const int played = bet.HandsPlayed(), first = bet.hands.front().coins;
    if (played == 0 || (played == 1 && first == 1 && hands > 1)) return OneCoinOn(Start::AllHands, bet);

    if (bet.hands.back().coins < first) {
        // Hands that climb together are levelled first.
        for (HandBet& hand : bet.hands)
            hand.coins = climb == Climb::CoinByCoin ? std::min(hand.coins + 1, maximum) : first;
        return bet;
    }
    return RaisePlayedHands(bet, bonusGoes == Bonus::HandByHand ? Bonus::AllAtOnce : bonusGoes,
                            whenFull.betAllHands, betAllHandsRestart);
}

Bet BetLadder::SelectHands(Bet bet) const {
    const int played = bet.HandsPlayed();
    if (played == 0) return OneCoinOn(Start::FirstHand, bet);
    if (played < hands)
        bet.hands[played] = bet.hands.front();
    else if (selectHandsRestarts)
        return OneCoinOn(Start::FirstHand, bet);
    else
        std::fill(bet.hands.begin() + 1, bet.hands.end(), HandBet{});
    return bet;
}

Bet BetLadder::SelectLines(Bet bet) const {
    bet.lines = bet.lines % lines + 1;
    return bet;
}

Bet BetLadder::BetFive(const Bet& bet) const {
    const HandBet plain{maximum};
    const bool addsBonus = std::ranges::count(bet.hands, plain) == hands;
    return {std::vector(hands, addsBonus ? HandBet{maximum, bonus} : plain), bet.lines};
}

Bet BetLadder::SelectTenHands(Bet bet) const {
    HandBet stake = bet.hands.front();
    int count = bet.HandsPlayed() / 10 * 10 + 10;
    if (count > hands) {
        count = hands > 10 && hands % 10 != 0 ? 10 : 1;
        if (stake.bonus > 0) stake = {1};
    }
    std::ranges::fill(bet.hands, HandBet{});
    std::fill_n(bet.hands.begin(), count, stake.coins > 0 ? stake : HandBet{1});
    return bet;
}

bool BetLadder::ClearsFirst(BetButton button, const Bet& from) const {
    if (button == BetButton::BetOne) return firstPressClears.betOne || EndsAtMaximum(from);
    return (button == BetButton::BetAllHands || button == BetButton::BetMax) && firstPressClears.betAllHands;
}

bool BetLadder::DealsWhenFull(BetButton button) const {
    if (button == BetButton::BetOne) return whenFull.betOne == WhenFull::Deal;
    return button == BetButton::BetAllHands && whenFull.betAllHands == WhenFull::Deal;
}

bool BetLadder::EveryHandHasBonus(const Bet& bet) const {
    const auto carriesIt = [this](const HandBet& hand) {
        return hand.coins == maximum && (bonus == 0 || hand.bonus > 0);
    };
    return hands > 0 && bet.lines == lines && std::ranges::all_of(bet.hands, carriesIt) &&
           (fixedBonuses.empty() || bet.fixedBonus > 0);
}

bool BetLadder::HasBonus(const Bet& bet) const {
    if (bet.fixedBonus > 0) return true;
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
// stake, then the bonus of the whole game.
Bet BetLadder::RaisePlayedHands(Bet bet, Bonus bonusStep, WhenFull atTheTop, Start restart) const {
    const std::span played = std::span(bet.hands).first(bet.HandsPlayed());
    const HandBet last = played.back();
    const bool sideClimbsAlong = sideMaximum > 0 && side == Side::Alongside;
    const auto nextFixed = std::ranges::upper_bound(fixedBonuses, bet.fixedBonus);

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
    } else if (fixedBonusGoes == Fixed::StepByStep && nextFixed != fixedBonuses.end()) {
        bet.fixedBonus = *nextFixed;
    } else if (atTheTop == WhenFull::StartAgain) {
        return OneCoinOn(restart, bet);
    }
    return bet;
}

}  // namespace casino::poker
