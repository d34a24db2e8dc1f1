#include "poker/cards/CategoryEvaluator.h"

#include <algorithm>
#include <array>
#include <bit>

#include "engine/Log.h"
#include "poker/cards/CategoryRules.h"

namespace casino::poker {

namespace {

using namespace categories;

// A card as the tally counts it: its rank, and marks for its suit, for the traits that no hand with it has,
// and for BlackJack.
struct CountedCard {
    RankSet rank;
    unsigned marks;
};
constexpr unsigned SuitMark(int suit) { return 1u << (16 + suit); }
constexpr unsigned anySuit = 0x1f << 16;

// By evaluation code; an empty position, which reads as a spade, comes last.
constexpr int emptyPosition = JOKER + 1;
using Cards = std::array<CountedCard, emptyPosition + 1>;

constexpr Cards MakeCards(RankSet rankOfJoker) {
    Cards cards{};
    for (int code = 0; code < JOKER; ++code) {
        const int rank = code % ranksInSuit, suit = code / ranksInSuit;
        const bool isBlack = suit == C_SPADE || suit == C_CLUB;
        cards[code] = {Rank(rank), SuitMark(suit) | (isBlack ? AllRed : AllBlack)};
        if (isBlack && rank == C_J) cards[code].marks |= BlackJack;
    }
    cards[JOKER] = {rankOfJoker, SuitMark(4) | AllBlack};
    cards[emptyPosition] = {noCard, SuitMark(C_SPADE) | AllRed | Complete};
    return cards;
}
constexpr Cards cardsWithJoker = MakeCards(jokerRank);
constexpr Cards cardsWithPlainJoker = MakeCards(Rank(C_2));

constexpr bool AtMostOne(std::uint64_t bits) { return (bits & (bits - 1)) == 0; }
constexpr bool AtMostTwo(std::uint64_t bits) { return AtMostOne(bits & (bits - 1)); }

// Wild cards fill the gaps of a straight, so its ends are its lowest and highest natural cards.
struct Ends {
    RankSet low = 0, high = 0;  // nothing when there is no straight
};
Ends FindStraight(const HandTally& hand) {
    const int size = hand.traits & SixCards ? 6 : 5;
    const RankSet held = hand.naturals.AtLeast(1);
    if (!held) return {wildRank, wildRank};
    const RankSet low = held & -held, high = Highest(held);
    if (hand.wilds == size - 1) return {low, high};
    if (hand.naturals.AtLeast(2) || high == jokerRank) return {};
    if (high >> 4 * (size - 1) <= low) return {low, high};

    // Too far apart, unless the ace stands below the two.
    const RankSet second = Highest(held ^ high);
    if (high == A && second <= Rank(size - 2) && second >> 4 * (size - 2) <= low) return {A, second};
    return {};
}

bool IsFourAlike(const HandTally& hand, const CategoryRule& rule) {
    const RankSet alike = hand.Alike(4);
    const RankSet rank = (rule.aimed ? alike : Highest(alike)) & rule.ranks;
    return rank && (!rule.others || (hand.dealt.AtLeast(1) & ~rank & rule.others));
}

bool IsFourWithoutDeuces(const HandTally& hand) {
    const int jokers = static_cast<int>(std::ranges::count(hand.codes, JOKER));
    return jokers >= 4 || (hand.dealt.AtLeast(4 - jokers) & ~noCard & ~jokerRank);
}

// The ranks that the three cards of a full house can have.
RankSet FullHouseThrees(const HandTally& hand) {
    const RankSet held = hand.naturals.AtLeast(1);
    if (!AtMostTwo(held) || (hand.wilds == 0 && hand.naturals.AtLeast(4))) return 0;
    if (hand.wilds < 3) return hand.Alike(3);
    return held ? Highest(held) : wildRank;
}

bool HasTwoPairs(const HandTally& hand) {
    const RankSet pairs = hand.naturals.AtLeast(2) & ~noCard;
    if (hand.wilds == 0) return !AtMostOne(pairs) || hand.naturals.AtLeast(4);
    return hand.wilds > 1 || pairs;
}

// The ranks of the best two pairs that the hand can make.
RankSet PairRanks(const HandTally& hand) {
    const RankSet pairs = hand.naturals.AtLeast(2) & ~noCard;
    if (hand.wilds == 0) return pairs;
    if (hand.wilds > 3) return wildRank;
    const RankSet held = hand.naturals.AtLeast(1) & ~noCard, best = Highest(held);
    if (hand.wilds == 1)
        return pairs | (pairs == best && !hand.naturals.AtLeast(3) ? Highest(held ^ best) : best);
    return best | (pairs & best ? 0 : Highest(held ^ best));
}

// Six cards fall into pairs, wild cards pairing only with each other. Two pairs of one kind make four alike.
struct Pairing {
    int pairs;
    bool hasFour;
};
Pairing PairUp(const HandTally& hand) {
    const RankSet twos = hand.naturals.AtLeast(2) & ~noCard, fours = hand.naturals.AtLeast(4) & ~noCard;
    return {hand.wilds / 2 + std::popcount(twos) + std::popcount(fours) + (hand.naturals.AtLeast(6) ? 1 : 0),
            hand.wilds >= 4 || fours};
}

}  // namespace

bool CategoryEvaluator::evaluate(std::span<const int> c, WildSet wc, Category evaltype) {
    return c.size() >= 5 && Satisfies(Count(c, wc), evaltype);
}

HandTally CategoryEvaluator::Count(std::span<const int> c, WildSet wc) const {
    const bool isSix = house.known == HouseRules::Known::All && c.size() == 6;
    const Cards& cards = house.jokerIsWild ? cardsWithJoker : cardsWithPlainJoker;
    const std::uint64_t wilds = wc.Cards() | std::uint64_t{house.jokerIsWild && !isSix} << JOKER;
    HandTally hand;
    unsigned marks = 0;
    for (int position = 0; position < (isSix ? 6 : 5); ++position) {
        const int code = IsCard(c[position]) ? c[position] : emptyPosition;
        const CountedCard& card = cards[code];
        hand.codes[position] = code;
        hand.dealt.Add(card.rank);
        if (wilds >> code & 1) {
            ++hand.wilds;
            marks |= card.marks & ~anySuit;
        } else {
            hand.naturals.Add(card.rank);
            marks |= card.marks;
        }
    }
    hand.traits =
        (isSix ? SixCards : FiveCards) | ((Complete | AllBlack | AllRed) & ~marks) | (marks & BlackJack);
    if (hand.wilds == 0) hand.traits |= Natural;
    if (AtMostOne(marks & anySuit)) hand.traits |= OneSuit;
    if (!(hand.dealt.AtLeast(4) & J)) hand.traits |= NotFourJacks;
    if (house.known != HouseRules::Known::Plain) hand.traits |= KnowsJorvask;
    if (house.known == HouseRules::Known::All) hand.traits |= KnowsAll;
    return hand;
}

bool CategoryEvaluator::Satisfies(const HandTally& hand, Category category) {
    isJV = false;
    if (static_cast<std::size_t>(category) >= categoryRules.size()) return false;
    const CategoryRule& rule = categoryRules[static_cast<std::size_t>(category)];
    if (rule.needs & ~hand.traits) return false;
    const auto FiveAlike = [&] { return hand.wilds || house.fiveNaturalsAlike ? hand.Alike(5) : 0; };
    switch (rule.shape) {
        case Shape::Never:
            return false;
        case Shape::Any:
            return true;
        case Shape::Straight: {
            const Ends ends = FindStraight(hand);
            if (category == PCAT_VL_RedRoyalFlush && ends.low)
                engine::log::Debug("Hi = {} LO = {}", RankOf(ends.high), RankOf(ends.low));
            return (ends.low & rule.ranks) && (ends.high & rule.others);
        }
        case Shape::FiveAlike:
            return FiveAlike() & rule.ranks;
        case Shape::FiveDeuces:
            return FiveAlike() & house.fiveDeuces;
        case Shape::FourAlike:
            return IsFourAlike(hand, rule);
        case Shape::FourDealt:
            return hand.dealt.AtLeast(4) & rule.ranks;
        case Shape::FourWithoutDeuces:
            return IsFourWithoutDeuces(hand);
        case Shape::FiveWithFourWithoutDeuces:
            return FiveAlike() && IsFourWithoutDeuces(hand);
        case Shape::FourWildsAndAce:
            return hand.wilds == 4 && (hand.naturals.AtLeast(1) & A);
        case Shape::Jorvask:
            return HoldsJorvask(hand, rule.ranks);
        case Shape::FullHouse: {
            const RankSet threes = FullHouseThrees(hand);
            return (rule.aimed ? threes : Highest(threes)) & rule.ranks;
        }
        case Shape::ThreeAlike: {
            const RankSet alike = hand.Alike(3);  // with two wild cards any card is enough to aim with
            return (rule.aimed && hand.wilds == 2 ? alike : Highest(alike)) & rule.ranks;
        }
        case Shape::TwoPairs:
            return HasTwoPairs(hand);
        case Shape::Pair:
            return PairRanks(hand) & rule.ranks;
        case Shape::TwoPairsOrPair:
            return HasTwoPairs(hand) || (PairRanks(hand) & rule.ranks);
        case Shape::SixAlike:
            return hand.dealt.AtLeast(6) || (hand.wilds > 1 && hand.wilds != 4 && hand.Alike(6));
        case Shape::TwoThrees:
            return !AtMostOne(hand.naturals.AtLeast(3));
        case Shape::ThreePairs:
            return PairUp(hand).pairs == 3 && !PairUp(hand).hasFour;
        case Shape::FourAndPair:
            return PairUp(hand).pairs == 3 && PairUp(hand).hasFour;
        case Shape::FourWildsAndPair:
            return hand.wilds == 4 && hand.Alike(6);
    }
    return false;
}

bool CategoryEvaluator::HoldsJorvask(const HandTally& hand, RankSet ranks) {
    card1JV = card2JV = -1;
    if (Highest(hand.Alike(4)) & ranks) return true;
    const RankSet three = Highest(hand.Alike(3)) & ranks & Ranks(C_2, C_T);
    if (!three) return false;
    const int threeRank = RankOf(three);

    const bool isTraced = house.known == HouseRules::Known::WithJorvask;
    int first = -1, sum = 0;
    for (int position = 0; position < 5; ++position) {
        const int rank =
            hand.codes[position] == JOKER && house.jokerIsWild ? JOKER : hand.codes[position] % ranksInSuit;
        if (rank == threeRank) continue;
        sum += rank == C_A ? 1 : rank + 2;
        if (first < 0) {
            first = position;
            if (isTraced) engine::log::Debug("C1:{}", position);
            continue;
        }
        if (isTraced) {
            engine::log::Debug("C2:{}", position);
            engine::log::Debug("Sum:{}", sum);
        }
        if (sum == threeRank + 2) {
            isJV = true;
            card1JV = first;
            card2JV = position;
            return true;
        }
    }
    return false;
}

}  // namespace casino::poker
