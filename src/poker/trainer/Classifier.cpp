#include "poker/trainer/Classifier.h"

#include <algorithm>
#include <bit>

namespace casino::poker {

namespace {

using enum HandSummary::Suits;

constexpr RankSet ace = Rank(C_A), twoToFour = Ranks(C_2, C_4), tenUp = Ranks(C_T, C_A);

// Whether wild cards can fill the natural ones up to five in a row.
bool FitsStraight(const HandSummary& hand) {
    if (hand.naturals.AtLeast(2)) return false;
    const RankSet held = hand.naturals.AtLeast(1);
    const RankSet lowest = held & -held;
    return Highest(held) >> 4 * (C_6 - C_2) <= lowest || !(held & ~(ace | Ranks(C_2, C_5)));
}

bool FitsRoyal(const HandSummary& hand) { return FitsStraight(hand) && !(hand.naturals.AtLeast(1) & ~tenUp); }

// Whether wild cards can make that many alike.
bool HasAlike(const HandSummary& hand, int count) {
    return count <= hand.wilds || hand.naturals.AtLeast(count - hand.wilds);
}

bool HasTwoRanks(const HandSummary& hand) { return std::popcount(hand.naturals.AtLeast(1)) == 2; }

enum StandardHand {
    Nothing,
    JacksOrBetter,
    TwoPair,
    ThreeOfAKind,
    Straight,
    Flush,
    FullHouse,
    FourFivesToKings,
    FourTwosToFours,
    FourAces,
    FourTwosToFoursWithKicker,
    FourAcesWithKicker,
    StraightFlush,
    ColourFlush,
    ColourStraight,
    ColourRoyal,
    RoyalFlush,
};

int ClassifyStandard(const HandSummary& hand) {
    if (hand.suits == OneSuit)
        return FitsRoyal(hand) ? RoyalFlush : FitsStraight(hand) ? StraightFlush : Flush;
    if (const RankSet four = hand.naturals.AtLeast(4)) {
        const RankSet kicker = hand.naturals.AtLeast(1) ^ four;
        if (four == ace) return kicker & twoToFour ? FourAcesWithKicker : FourAces;
        if (four & twoToFour) return kicker & (twoToFour | ace) ? FourTwosToFoursWithKicker : FourTwosToFours;
        return FourFivesToKings;
    }
    if (hand.naturals.AtLeast(3)) return HasTwoRanks(hand) ? FullHouse : ThreeOfAKind;
    if (FitsStraight(hand)) return Straight;
    const RankSet pairs = hand.naturals.AtLeast(2);
    if (std::popcount(pairs) == 2) return TwoPair;
    return pairs & Ranks(C_J, C_A) ? JacksOrBetter : Nothing;
}

// Three alike count as four when the two other cards add up to their rank, an ace being one.
int ClassifyJorvask(const HandSummary& hand) {
    const RankSet three = hand.naturals.AtLeast(3);
    if (!three || three > Rank(C_T) || hand.naturals.AtLeast(4)) return ClassifyStandard(hand);
    const auto Pips = [](RankSet rank) { return rank == ace ? 1 : RankOf(rank) + 2; };
    const RankSet others = hand.naturals.AtLeast(1) ^ three;
    const RankSet lower = others & -others, higher = Highest(others);  // the same for a pair
    if (Pips(lower) + Pips(higher) != Pips(three)) return ClassifyStandard(hand);
    return three & twoToFour ? FourTwosToFours : FourFivesToKings;
}

int ClassifyColours(const HandSummary& hand) {
    if (hand.suits != OneColour) return ClassifyStandard(hand);
    return FitsRoyal(hand) ? ColourRoyal : FitsStraight(hand) ? ColourStraight : ColourFlush;
}

int ClassifyDeuces(const HandSummary& hand) {
    enum {
        Nothing,
        ThreeOfAKind,
        Straight,
        Flush,
        FullHouse,
        FourWithDeuces,
        FourNaturals,
        StraightFlush,
        FiveSixesToKings,
        FiveSixesToKingsWithOneDeuce,
        FiveThreesToFives,
        FiveThreesToFivesWithOneDeuce,
        FiveAces,
        FiveAcesWithOneDeuce,
        WildRoyalFlush,
        FourDeuces,
        FourDeucesAndAce,
        NaturalRoyalFlush,
    };
    const RankSet held = hand.naturals.AtLeast(1);
    const bool hasOneDeuce = hand.wilds == 1, isSuited = hand.suits == OneSuit;
    if (hand.wilds == 4) return held == ace ? FourDeucesAndAce : FourDeuces;
    if (HasAlike(hand, 5)) {
        if (held == ace) return hasOneDeuce ? FiveAcesWithOneDeuce : FiveAces;
        if (held & Ranks(C_3, C_5)) return hasOneDeuce ? FiveThreesToFivesWithOneDeuce : FiveThreesToFives;
        return hasOneDeuce ? FiveSixesToKingsWithOneDeuce : FiveSixesToKings;
    }
    if (isSuited && FitsRoyal(hand)) return hand.wilds ? WildRoyalFlush : NaturalRoyalFlush;
    if (isSuited && FitsStraight(hand)) return StraightFlush;
    if (HasAlike(hand, 4)) return hand.wilds ? FourWithDeuces : FourNaturals;
    if (HasTwoRanks(hand)) return FullHouse;
    if (isSuited) return Flush;
    if (FitsStraight(hand)) return Straight;
    return HasAlike(hand, 3) ? ThreeOfAKind : Nothing;
}

int ClassifyJoker(const HandSummary& hand) {
    enum {
        Nothing,
        KingsOrBetter,
        TwoPair,
        ThreeOfAKind,
        Straight,
        Flush,
        FullHouse,
        FourOfAKind,
        StraightFlush,
        WildRoyalFlush,
        FiveOfAKind,
        NaturalRoyalFlush,
    };
    const bool isSuited = hand.suits == OneSuit;
    if (isSuited && FitsRoyal(hand)) return hand.wilds ? WildRoyalFlush : NaturalRoyalFlush;
    if (isSuited) return FitsStraight(hand) ? StraightFlush : Flush;
    if (HasAlike(hand, 5)) return FiveOfAKind;
    if (HasAlike(hand, 4)) return FourOfAKind;
    if (HasTwoRanks(hand)) return FullHouse;
    if (FitsStraight(hand)) return Straight;
    if (HasAlike(hand, 3)) return ThreeOfAKind;
    if (std::popcount(hand.naturals.AtLeast(2)) == 2) return TwoPair;
    return hand.naturals.AtLeast(2 - hand.wilds) & Ranks(C_K, C_A) ? KingsOrBetter : Nothing;
}

constexpr CardSet spades = CardOf(ranksInSuit) - 1, clubs = spades << ranksInSuit,
                  hearts = clubs << ranksInSuit, diamonds = hearts << ranksInSuit;

constexpr int rankCount = 14;  // the joker's is the last
constexpr CardSet CardsOfRank(int rank) {
    return rank == ranksInSuit ? CardOf(JOKER) : deucesWild.Cards() << rank;
}

// Draws from some cards, by rank alone: the ways to draw the same ranks in other suits are multiplied.
struct Draws {
    struct Lot {
        RankSet rank;
        int cards;
    };

    const Classifier& classifier;
    HandSummary::Suits suits;
    HandCounts& counts;
    std::array<Lot, rankCount> lots = {};

    void Draw(const HandSummary& hand, int missing, int firstRank, int ways) {
        if (missing == 0) return Add(hand, ways);
        for (int rank = firstRank; rank < rankCount; ++rank) {
            HandSummary drawn = hand;
            int waysOfRank = 1;
            for (int copies = 1; copies <= std::min(missing, lots[rank].cards); ++copies) {
                waysOfRank = waysOfRank * (lots[rank].cards - copies + 1) / copies;
                drawn.Add(lots[rank].rank);
                Draw(drawn, missing - copies, rank + 1, ways * waysOfRank);
            }
        }
    }

    // Hands of one suit were counted among those of one colour, and these among all: take them out there.
    void Add(HandSummary hand, int ways) {
        hand.suits = suits;
        counts[classifier.Category(hand)] += ways;
        if (suits == Mixed) return;
        hand.suits = suits == OneSuit ? OneColour : Mixed;
        counts[classifier.Category(hand)] -= ways;
    }
};

}  // namespace

HandCounts Classifier::Count(CardSet held, CardSet drawable) const {
    constexpr struct {
        HandSummary::Suits suits;
        CardSet cards;
    } selections[] = {{Mixed, ~CardSet{0}},
                      {OneColour, spades | clubs},
                      {OneColour, hearts | diamonds},
                      {OneSuit, spades},
                      {OneSuit, clubs},
                      {OneSuit, hearts},
                      {OneSuit, diamonds}};

    HandCounts counts{};
    for (const auto& [suits, naturals] : selections) {
        const CardSet cards = naturals | wilds;
        if (held & ~cards) continue;
        if (suits == OneColour && Classify != ClassifyColours) continue;

        Draws draws{*this, suits, counts};
        HandSummary hand;
        for (int rank = 0; rank < rankCount; ++rank) {
            const CardSet ofRank = CardsOfRank(rank);
            const RankSet countsAs = ofRank & wilds ? 0 : Rank(rank);
            draws.lots[rank] = {countsAs, std::popcount(ofRank & cards & drawable)};
            for (int i = std::popcount(ofRank & held); i > 0; --i) hand.Add(countsAs);
        }
        draws.Draw(hand, 5 - std::popcount(held), 0, 1);
    }
    return counts;
}

constexpr CardSet withJoker = CardOf(JOKER + 1) - 1, withoutJoker = CardOf(JOKER) - 1;
constexpr CardSet deuces = deucesWild.Cards(), joker = jokerWild.Cards();

// clang-format off
constexpr Classifier F0    {ClassifyStandard, {0, 1, 2, 3, 4, 5, 6, 7, 7, 7, 7, 7, 8, 0, 0, 0, 9}};
constexpr Classifier F1    {ClassifyStandard, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 8, 9, 10, 0, 0, 0, 11}};
constexpr Classifier F4    {ClassifyStandard, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 0, 0, 0, 13}};
constexpr Classifier F170  {ClassifyJorvask,  F0.categories};
constexpr Classifier F171  {ClassifyJorvask,  F1.categories};
constexpr Classifier F174  {ClassifyJorvask,  F4.categories};
constexpr Classifier F200  {ClassifyColours,  {0, 1, 2, 3, 4, 5, 6, 7, 7, 7, 7, 7, 8, 9, 10, 11, 12}};
constexpr Classifier F201  {ClassifyColours,  {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 8, 9, 10, 11, 12, 13, 14}};
constexpr Classifier F204  {ClassifyColours,  {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16}};
constexpr Classifier F9    {ClassifyDeuces,   {0, 1, 2, 3, 4, 5, 5, 6, 7, 7, 7, 7, 7, 7, 8, 9, 9, 10}, withoutJoker, deuces};
constexpr Classifier F10   {ClassifyDeuces,   {0, 1, 2, 3, 4, 5, 5, 6, 7, 7, 8, 8, 9, 9, 10, 11, 12, 13}, withoutJoker, deuces};
constexpr Classifier F1810 {ClassifyDeuces,   {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17}, withoutJoker, deuces};
constexpr Classifier F8    {ClassifyJoker,    {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}, withJoker, joker};
// clang-format on

}  // namespace casino::poker
