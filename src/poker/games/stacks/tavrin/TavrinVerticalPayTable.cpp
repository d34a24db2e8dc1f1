#include "poker/games/stacks/tavrin/TavrinVerticalPayTable.h"

#include <algorithm>
#include <array>

#include "foundation/WeightedValuePicker.h"
#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/HandResults.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

using enum HandResultType;

constexpr bool suited = true;

constexpr TavrinVerticalWin plainColumns[]{{RoyalFlush, "Royal Flush", 4000},
                                           {FiveK, "Suited 5 of a Kind", 4000, suited},
                                           {FiveK, "5 of a Kind", 1000},
                                           {FourOfAKind, "Suited 4 of a Kind", 1000, suited},
                                           {StraightFlush, "Straight Flush", 500},
                                           {FourOfAKind, "4 of a Kind", 200},
                                           {FullHouse, "Full House", 75},
                                           {Flush, "Flush", 60},
                                           {Straight, "Straight", 50},
                                           {ThreeOfAKind, "3 of a Kind", 20},
                                           {TwoPair, "2 Pair", 12},
                                           {JacksOrBetter, "Jacks or Better", 8},
                                           {sixesOrBetter, "Sixes or Better", 4}};

constexpr TavrinVerticalWin deucesColumns[]{{FiveDeuces, "Five Deuces", 4000},
                                            {RoyalFlush_NoWild, "Royal Flush no Deuces", 4000},
                                            {FourTwoPlusAce, "4 Deuces Plus Ace", 2000},
                                            {FourW, "Four Deuces", 2000},
                                            {FiveK, "Suited 5 of a Kind", 1000, suited},
                                            {RoyalFlush_Wild, "Royal Flush w/ Deuces", 500},
                                            {FiveK, "5 of a Kind", 300},
                                            {StraightFlush, "Straight Flush", 150},
                                            {FourOfAKind, "Suited 4 of a Kind", 100, suited},
                                            {FourOfAKind, "4 of a Kind", 40},
                                            {FullHouse, "Full House", 25},
                                            {Flush, "Flush", 20},
                                            {Straight, "Straight", 15},
                                            {ThreeOfAKind, "3 of a Kind", 10},
                                            {TwoPair, "2 Pair", 5}};

// Per cent, by the cards held and the multiplier. They make up for the columns that a hold closes.
constexpr std::array multipliers{1, 2, 3, 4, 5, 8};
constexpr std::array<int, multipliers.size()> multiplierChances[]{
    {100}, {75, 25}, {50, 35, 15}, {15, 40, 30, 10, 5}, {0, 0, 30, 0, 50, 20}, {100}};

// Wild cards count as more of the commonest card.
int MostOfOneCard(std::span<const int, 5> codes, bool areDeucesWild) {
    int wilds = 0, most = 0;
    for (const int code : codes) {
        if (areDeucesWild && code % ranksInSuit == C_2)
            ++wilds;
        else
            most = std::max(most, static_cast<int>(std::ranges::count(codes, code)));
    }
    return most + wilds;
}

}  // namespace

TavrinVerticalPayTable::TavrinVerticalPayTable(GameType type) : areDeucesWild(AreDeucesWild(type)) {
    using Table = std::span<const TavrinVerticalWin>;
    for (const TavrinVerticalWin& row : areDeucesWild ? Table(deucesColumns) : Table(plainColumns))
        if (row.Hand != FourTwoPlusAce || type == GameType::DeucesWildBonus) verticalWins.push_back(row);
}

const TavrinVerticalPayTable& TavrinVerticalPayTable::Of(GameType type) {
    static const TavrinVerticalPayTable plain(GameType::Jacks), deuces(GameType::Deuces),
        deucesBonus(GameType::DeucesWildBonus);
    return type == GameType::Deuces ? deuces : type == GameType::DeucesWildBonus ? deucesBonus : plain;
}

const TavrinVerticalWin* TavrinVerticalPayTable::Read(std::span<const int, 5> codes) const {
    PCatNRV evaluator;
    const HandTally tally = evaluator.Count(codes, areDeucesWild ? deucesWild : noWilds);
    for (const TavrinVerticalWin& row : verticalWins) {
        const bool isMade = row.Hand == sixesOrBetter
                                ? (tally.Alike(2) & Ranks(C_6, C_A)) != 0
                                : evaluator.Satisfies(tally, FindHandResult(row.Hand)->category);
        if (isMade && (!row.suited || MostOfOneCard(codes, areDeucesWild) >= (row.Hand == FiveK ? 5 : 4)))
            return &row;
    }
    return nullptr;
}

int TavrinVerticalPayTable::GetMultiplier(int held) {
    return multipliers[DrawByWeight(multiplierChances[held])];
}

double TavrinVerticalPayTable::AverageMultiplier(int held) {
    return AverageByWeight(multipliers, multiplierChances[held]);
}

}  // namespace casino::poker
