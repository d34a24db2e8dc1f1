// The plain records that the messages of a poker round carry.
#pragma once

#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "poker/cards/Card.h"
#include "poker/cards/EvaluationCode.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

inline constexpr int cardsInHand = 5;
inline constexpr int handsPerGrid = 3;  // of a line game

// The request to deal or draw one card. To force a certain card, pass on a copy with its SpecificCard set.
struct DealCardRequest {
    int Hand = 0;
    int Card = 0;           // its slot, 0 to 4
    bool bInstant = false;  // without motion and sound
    std::optional<poker::Card> SpecificCard = {};

    void SetSpecificCard(const poker::Card& card) { SpecificCard = card; }
    bool IsSpecific() const { return SpecificCard.has_value(); }
};

struct WinningsInfo {
    int Win = 0;         // of the whole round
    float Duration = 0;  // of the roll-up, in seconds
};

// Asks which row of the paytable some cards satisfy. The answer comes before the broadcast returns.
struct EvaluationHand {
    using ResultCallback = std::function<void(HandResultType)>;

    std::vector<int> Cards;  // evaluation codes: five, or six
    WildSet Wildcards;
    ResultCallback Callback;
    int iHandIndex = 0;
};

// Asks whether some cards satisfy one result: the answer is that result, or Nothing.
struct SpecificEvaluationHand : EvaluationHand {
    HandResultType Paycat = HandResultType::Nothing;
};

// Which cards of a pay line made its result.
struct HandMask {
    int iHandIndex = 0;
    int iLine = 0;
    int iWinnings = 0;
    HandResultType result = HandResultType::Nothing;
    std::array<bool, cardsInHand> Cards{};
};

struct BetInfo {
    int iHand = 0;
    int iBet = 0;
};

struct HandResultInfo {
    HandResultType Result = HandResultType::Nothing;
    int HandIndex = 0;
};

// The lowest and the highest bet of the hands, or the one bet that all of them play.
struct HandGuideBetInfo {
    std::vector<int> Bets;
    std::vector<int> CalculateBets = Bets;  // the stakes that their pays are shown for
};

// A dealt hand and the player's holds, for the strategy trainer to judge.
struct StopLightScenario {
    std::array<int, cardsInHand> Cards{};
    std::array<bool, cardsInHand> CardsHeld{};
};

}  // namespace casino::poker
