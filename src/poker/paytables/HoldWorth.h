// What each way to hold a dealt hand is worth, exactly. Built once for some rows in a few hundredths of a
// second, it answers for a deal in under a microsecond. Cards are evaluation codes, in any order.
//
//     const HoldWorth worth(rows, GameType::Jacks);
//     const HoldWorth::Hold hold = worth.Best(cards).hold;
//     const double credits = worth.Average([&](const auto& deal) { return worth.Best(deal.cards).worth; });
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <span>
#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/Choose.h"
#include "poker/cards/HandResults.h"
#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

class CardSets;

// How likely each result is. With that of Nothing they add up to 1.
struct Chances {
    double& operator[](HandResultType result) { return ofResult[static_cast<size_t>(result)]; }
    double operator[](HandResultType result) const { return ofResult[static_cast<size_t>(result)]; }

    std::array<double, handResultCount> ofResult{};
};

class HoldWorth {
public:
    using Cards = std::span<const int, handSize>;
    using Hold = unsigned;  // bit 0 holds the first card
    static constexpr Hold holdCount = 32, holdAll = 31;
    using Worths = std::array<double, holdCount>;
    struct Choice {
        Hold hold = 0;
        double worth = 0;
    };

    // A card of the pack that the player already knows when choosing what to hold.
    struct Next {
        int card = NULL_CARD;
        bool isGone = false;  // it cannot be drawn; otherwise it is the first that is
    };

    // What a pay may ask about a suit, beyond which cards share it. Hands that differ in nothing else are
    // worked out once, so each step costs 4 to 5 times as much as the one before.
    enum class Suits { Alike, ByColour, Distinct };

    // The game type says what is wild. Each row pays what it does at a stake of five, until SetPays. Where
    // rows ask for colours, Alike means ByColour.
    HoldWorth(std::span<const PaytableValue> rows, GameType type, Suits suits = Suits::Alike);

    // Any pay for a final hand, even for one whose result is Nothing. A final hand of six has one more card
    // from the same pack, and all six count alike: the result passed in is that of an arbitrary five, and the
    // pay itself tries the readings.
    using Pay = std::function<double(HandResultType result, std::span<const int> cards)>;
    void SetPays(const Pay& pay, int finalCards = handSize);

    // The results of the rows, then Nothing.
    std::span<const HandResultType> Results() const { return results; }
    HandResultType ResultOf(Cards cards) const;

    // The average pay after each hold. A next card goes with final hands of five only.
    Worths Of(Cards dealt) const { return Of(dealt, Next{}); }
    Worths Of(Cards dealt, Next next) const;
    Choice Best(Cards dealt) const { return BestOf(Of(dealt)); }
    Choice Best(Cards dealt, Next next) const { return BestOf(Of(dealt, next)); }
    // The best of the holds that keep certain cards, where those count in a way of their own. It tries each
    // draw, a quarter of a million if one card is kept. The pay gets each card in its slot.
    static Choice BestKeeping(Hold kept, Cards dealt, const std::function<double(Cards)>& payOf);
    // Of equally good holds, the first.
    static Choice BestOf(const Worths& worths);
    // How likely each result is for the five cards after the draw, whatever they pay.
    Chances ChancesOf(Cards dealt, Hold hold) const { return ChancesOf(dealt, hold, Next{}); }
    Chances ChancesOf(Cards dealt, Hold hold, Next next) const;

    // The walk over all deals. One deal stands for all that differ from it only in their suits, and has their
    // combined chance; what is done with it must treat suits just as alike as the pay does.
    struct Deal {
        Cards cards;  // rising
        double chance;
        HandResultType result;
    };
    void ForEachDeal(const std::function<void(const Deal&)>& visit) const;
    double Average(const std::function<double(const Deal&)>& value) const;
    // Over all deals, each held in the best way: the pay of one hand, and how it ends.
    double Average() const;
    Chances AverageChances() const;

    int PackSize() const;

private:
    struct Subsets;
    void CountRows() const;

    const CardSets* sets;
    std::vector<HandResultType> results;
    int finalSize = handSize;
    // All by the kind of a set of cards.
    std::vector<std::uint8_t> rowOfHand;
    std::array<std::vector<double>, handSize + 1> paidWith;  // the pays of all final hands that contain it
    // How many of them each row has, counted when chances are first asked for.
    mutable std::array<std::vector<int>, handSize> rowsWith;
};

}  // namespace casino::poker
