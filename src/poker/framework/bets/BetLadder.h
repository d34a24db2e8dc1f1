// The rules by which the buttons of a game change its bet. A bet model is one such record of answers; the
// steps only compute the next bet, and know nothing of credits, screens or sounds.
#pragma once

#include <array>

#include "poker/framework/bets/Bet.h"

namespace casino::poker {

// Bet per hand and bet per line are other names of BetOne.
enum class BetButton { BetOne, BetAllHands, BetMax, SelectHands, SelectLines };
inline constexpr std::array betButtons{BetButton::BetOne, BetButton::BetAllHands, BetButton::BetMax,
                                       BetButton::SelectHands, BetButton::SelectLines};

struct BetLadder {
    // How bet one climbs, shown for three hands.
    enum class Climb {
        CoinByCoin,     // 1-0-0, 1-1-0, 1-1-1, 2-1-1
        HandByHand,     // 1-0-0, 1-1-0, 1-1-1, 2-2-2
        AllHandsFirst,  // 1-0-0, 1-1-1, 2-2-2
        PlayedHands,    // 1-0-0, 2-0-0: hands are added by another button
    };
    // How the bonus bet is added, once the hands are at the maximum.
    enum class Bonus { HandByHand, AllAtOnce, ByBetMaxOnly };
    // How the side stake climbs, where there is one.
    enum class Side {
        AboveMaximum,  // 4+0, 5+0, 5+1, 5+2
        Alongside,     // 1+0, 1+1, 2+2
    };
    enum class WhenFull { Deal, Wait, StartAgain };
    // Which hands get one coin when a bet begins.
    enum class Start { FirstHand, PlayedHands, AllHands };

    int hands = 0;
    int lines = 1;
    int maximum = 5;
    int bonus = 0;
    int sideMaximum = 0;
    int fixedBonus = 0;  // staked while the hands are at the maximum with their bonus

    Climb climb = Climb::CoinByCoin;
    Bonus bonusGoes = Bonus::HandByHand;
    Side side = Side::AboveMaximum;
    bool levelsHands = false;  // bet all hands first brings the others up to hand 0
    WhenFull whenFull = WhenFull::Deal;
    Start initial = Start::FirstHand;
    Start betOneRestart = Start::FirstHand;
    Start betAllHandsRestart = Start::FirstHand;

    bool firstPressClears = true;       // the first press of a round builds a new bet from nothing
    bool betMaxCountsAsPress = false;   // and is announced as AnyBetButtonPressed, like the other buttons
    bool fullBetCountsAsBonus = false;  // also in a game without a bonus bet
    bool handsShowBonus = true;         // in the number beside each hand
    bool fullBetPlaysMaxSound = false;

    // The same bet where the button has nothing to change.
    Bet Step(BetButton button, const Bet& from) const;

    Bet ZeroBet() const;
    Bet InitialBet() const;
    Bet BetMax() const;
    Bet BetOne(Bet bet) const;
    Bet BetAllHands(Bet bet) const;
    Bet SelectHands(Bet bet) const;
    Bet SelectLines(Bet bet) const;

    bool IsFull(const Bet& bet) const { return hands > 0 && bet == BetMax(); }
    bool HasBonus(const Bet& bet) const;

private:
    Bet OneCoinOn(Start start, const Bet& from) const;
    Bet RaisePlayedHands(Bet bet, Bonus bonusStep, Start restart) const;
};

}  // namespace casino::poker
