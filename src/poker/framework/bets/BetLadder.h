// The rules by which the buttons of a game change its bet. A bet model is one such record of answers; the
// steps only compute the next bet, and know nothing of credits, screens or sounds.
#pragma once

#include <array>
#include <vector>

#include "poker/framework/bets/Bet.h"

namespace casino::poker {

// Bet per hand and bet per line are other names of BetOne.
enum class BetButton { BetOne, BetAllHands, BetMax, SelectHands, SelectLines, BetFive, SelectTenHands };
inline constexpr std::array betButtons{BetButton::BetOne,        BetButton::BetAllHands, BetButton::BetMax,
                                       BetButton::SelectHands,   BetButton::SelectLines, BetButton::BetFive,
                                       BetButton::SelectTenHands};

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
    // How a bonus staked once per game is added, when the hands are at the maximum with their own bonus.
    enum class Fixed {
        WithTheHands,  // 4-4-4, 5-5-5 + 5
        StepByStep,    // 5-5-5, 5-5-5 + 5, 5-5-5 + 10
        ByOwnButtons,  // which call BettingSystem::TryBet; bet max stakes the highest
    };
    // What a button does once it has made the bet full: deal, stay there, or start again with its next press.
    enum class WhenFull { Deal, Wait, StartAgain };
    // Which hands get one coin when a bet begins.
    enum class Start { FirstHand, PlayedHands, AllHands };

    // An answer for each of the two buttons that raise the bet. `whenFull = Wait` gives it for both,
    // `whenFull.betOne = Deal` for one.
    template <class Answer>
    struct ByButton {
        ByButton(Answer both) : betOne(both), betAllHands(both) {}
        Answer betOne, betAllHands;
    };

    int hands = 0;
    int lines = 1;
    int maximum = 5;
    int bonus = 0;
    int sideMaximum = 0;
    std::vector<int> fixedBonuses = {};  // the amounts that can be staked once per game, rising

    Climb climb = Climb::CoinByCoin;
    Bonus bonusGoes = Bonus::HandByHand;
    Side side = Side::AboveMaximum;
    Fixed fixedBonusGoes = Fixed::StepByStep;
    ByButton<WhenFull> whenFull = WhenFull::Deal;
    Start initial = Start::FirstHand;
    Start betOneRestart = Start::FirstHand;
    Start betAllHandsRestart = Start::FirstHand;
    bool selectHandsRestarts = false;  // going back to one hand, it also goes back to one coin
    // The first press of a round builds a new bet from nothing. Bet max behaves like bet all hands.
    ByButton<bool> firstPressClears = true;
    // If false, the first press of bet one starts again when the bet is at the maximum.
    bool firstPressAddsBonus = true;
    // Bet one starts again where the credits do not allow its next step. If false, the press is refused.
    bool beginsAnewWhenShort = false;

    bool betMaxCountsAsPress = false;   // and is announced as AnyBetButtonPressed, like the other buttons
    bool fullBetCountsAsBonus = false;  // also in a game without a bonus bet
    bool handsShowBonus = true;         // in the number beside each hand
    bool fullBetPlaysMaxSound = false;

    // The bet to which the button leads; the same bet if there is nothing to change.
    Bet Step(BetButton button, const Bet& from) const;

    Bet ZeroBet() const;
    Bet InitialBet() const;
    Bet BetMax() const;
    Bet BetOne(Bet bet) const;
    Bet BetAllHands(Bet bet) const;
    Bet SelectHands(Bet bet) const;
    Bet SelectLines(Bet bet) const;
    // The maximum without the bonus, and from there the maximum with it.
    Bet BetFive(const Bet& bet) const;
    // 1, 10, 20 hands and round again, on which a bet with a bonus drops to one coin. If the number of hands
    // is not a multiple of ten, it goes round to 10.
    Bet SelectTenHands(Bet bet) const;

    // Whether the button clears the bet when it is the first one pressed in a round.
    bool ClearsFirst(BetButton button, const Bet& from) const;
    bool DealsWhenFull(BetButton button) const;

    bool IsFull(const Bet& bet) const { return hands > 0 && bet == BetMax(); }
    // Whether the first press of bet one starts again instead of adding the bonus.
    bool EndsAtMaximum(const Bet& bet) const {
        return !firstPressAddsBonus && hands > 0 && bet.hands.back().coins == maximum;
    }
    // Whether the hands that play have the bonus, however few they are.
    bool HasBonus(const Bet& bet) const;
    bool EveryHandHasBonus(const Bet& bet) const;

private:
    Bet OneCoinOn(Start start, const Bet& from) const;
    Bet RaisePlayedHands(Bet bet, Bonus bonusStep, WhenFull atTheTop, Start restart) const;
};

}  // namespace casino::poker
