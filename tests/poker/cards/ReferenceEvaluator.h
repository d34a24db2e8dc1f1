// A slow and obvious evaluator, to check the fast one against: its ranks are plain numbers, and each category
// takes one line.
#pragma once

#include <algorithm>
#include <array>
#include <bitset>
#include <span>

#include "poker/cards/CategoryEvaluator.h"

namespace casino::poker {

struct ReferenceHand {
    static constexpr int wildValue = 123;

    ReferenceHand(std::span<const int> codes, std::span<const int> wildCodes, bool jokerIsWild,
                  bool naturalFives)
        : codes(codes), naturalFives(naturalFives) {
        for (int code : codes) {
            const int own = code < 0 ? -1 : code == 52 ? (jokerIsWild ? 52 : 0) : code % 13;
            const bool alwaysWild = code == 52 && jokerIsWild && codes.size() == 5;
            const bool isWild = code >= 0 && (alwaysWild || std::ranges::count(wildCodes, code) > 0);
            ranks[size] = own;
            ++size;
            complete &= code >= 0;
            if (isWild) {
                ++wilds;
            } else {
                naturals[naturalCount] = own;
                suits[naturalCount++] = std::max(code, 0) / 13;
            }
        }
        std::sort(naturals.begin(), naturals.begin() + naturalCount);
        four = Alike(4);
        pairs = Pairs();
    }

    int Held(int rank) const {
        return static_cast<int>(std::count(naturals.begin(), naturals.begin() + naturalCount, rank));
    }
    int HighestHeld(int times, int below = 100) const {
        for (int index = naturalCount - 1; index >= 0; --index)
            if (naturals[index] >= 0 && naturals[index] < below && Held(naturals[index]) >= times)
                return naturals[index];
        return -1;
    }
    // The highest rank of which the hand can make this many alike, -1 for none. If a single natural card is
    // enough, the target rank wins where the hand has it.
    int Alike(int times, int target = -1) const {
        if (wilds >= times) return wildValue;
        if (times - wilds == 1 && target >= 0) return Held(target) ? target : 0;
        return HighestHeld(times - wilds);
    }
    int FiveAlike() const { return wilds == 0 && !naturalFives ? -1 : Alike(5); }

    bool OneSuit() const {
        return std::count(suits.begin(), suits.begin() + naturalCount, suits[0]) == naturalCount;
    }

    struct Ends {
        int low = -1, high = -1;
        bool isStraight = false;
    };
    Ends Straight() const {
        if (naturalCount == 0) return {wildValue, wildValue, true};
        const int low = naturals[0], high = naturals[naturalCount - 1];
        if (naturalCount == 1) return {low, low, true};
        for (int index = 1; index < naturalCount; ++index)
            if (naturals[index] == naturals[index - 1]) return {};
        if (high - low < size) return {low, high, true};
        const int second = naturals[naturalCount - 2];
        if (high == C_A && second <= size - 2 && second - low <= size - 2) return {C_A, second, true};
        return {};
    }

    struct TwoPairs {
        int count = 0, first = -1, second = -1;
    };
    TwoPairs Pairs() const {
        if (wilds >= 4) return {2, wildValue, wildValue};
        const int pair = HighestHeld(2), top = HighestHeld(1);
        const int otherPair = pair >= 0 && Held(pair) >= 4 ? pair : HighestHeld(2, pair);
        if (wilds == 0) return {(pair >= 0) + (otherPair >= 0), pair, otherPair};
        if (wilds >= 2) return {2, top, Held(top) > 1 ? top : HighestHeld(1, top)};
        if (pair < 0) return {1, top, -1};
        if (otherPair >= 0) return {2, pair, otherPair};
        return {2, pair, top != pair ? top : Held(pair) == 3 ? pair : HighestHeld(1, pair)};
    }
    bool PairOf(int lowest, int highest) const {
        return (pairs.first >= lowest && pairs.first <= highest) ||
               (pairs.second >= lowest && pairs.second <= highest);
    }

    // The rank of the three cards, -1 when there is no full house.
    int FullHouse(int target = -1) const {
        const int top = HighestHeld(1), low = naturalCount ? naturals[0] : wildValue;
        const auto Prefer = [&](int better, int other) { return other == target ? other : better; };
        if (wilds == 5) return wildValue;
        if (wilds >= 3) return top;
        if (top != low && Held(top) + Held(low) != naturalCount) return -1;
        if (wilds == 2) return Prefer(top, low);
        if (wilds == 1) return Held(top) == 2 && Held(low) == 2 ? Prefer(top, low) : HighestHeld(3);
        return Held(top) == 3 && top != low ? top : Held(low) == 3 && top != low ? low : -1;
    }

    bool FourOf(int lowest, int highest) const {
        return four == wildValue || (four >= lowest && four <= highest);
    }
    bool Kicker(int lowest, int highest) const {
        return std::any_of(ranks.begin(), ranks.begin() + size,
                           [&](int rank) { return rank != four && rank >= lowest && rank <= highest; });
    }

    // The positions of the two cards that add up to the rank of the three of a kind, -1 when there are none.
    std::array<int, 2> JorvaskCards(int lowest, int highest) const {
        const int three = Alike(3);
        if (three < lowest || three > highest) return {-1, -1};
        int first = -1, sum = 0;
        for (int position = 0; position < size; ++position) {
            if (ranks[position] == three) continue;
            sum += ranks[position] == C_A ? 1 : ranks[position] + 2;
            if (first >= 0 && sum == three + 2) return {first, position};
            if (first < 0) first = position;
        }
        return {-1, -1};
    }

    int CountOf(std::initializer_list<int> wanted) const {
        return static_cast<int>(
            std::ranges::count_if(codes, [&](int code) { return std::ranges::count(wanted, code); }));
    }
    bool AllRed() const {
        return std::ranges::all_of(codes, [](int code) { return code >= 26; });
    }
    bool AllBlack() const {
        return std::ranges::all_of(codes, [](int code) { return code < 26; });
    }

    std::span<const int> codes;
    bool naturalFives;
    std::array<int, 6> ranks{}, naturals{}, suits{};
    int size = 0, naturalCount = 0, wilds = 0;
    bool complete = true;
    int four = -1;  // the rank of four alike
    TwoPairs pairs;
};

using Categories = std::bitset<categoryCount>;

inline Categories ReferenceFive(const ReferenceHand& hand) {
    Categories held;
    const auto Set = [&](Category category, bool holds) {
        if (holds) held.set(static_cast<std::size_t>(category));
    };
    constexpr int wild = ReferenceHand::wildValue;
    const auto In = [](int value, int lowest, int highest) { return value >= lowest && value <= highest; };

    const ReferenceHand::Ends ends = hand.Straight();
    const bool straightFlush = hand.complete && hand.OneSuit() && ends.isStraight;
    const bool royalEnds = ends.isStraight && ends.low >= C_T && ends.high >= C_T;
    const bool baby = straightFlush && ends.low == C_9 && ends.high == C_K;
    Set(PCAT_RF, straightFlush && royalEnds);
    Set(PCAT_RF_WILD, straightFlush && royalEnds);
    Set(PCAT_RF_NOWILD, straightFlush && royalEnds && !hand.wilds);
    Set(PCAT_SF, straightFlush);
    Set(PCAT_UVD_BabyRoyalFlush, baby);
    Set(PCAT_UVD_BabyRoyalFlushNoDeuces, baby && !hand.wilds);
    Set(PCAT_FL, hand.OneSuit());
    Set(PCAT_ST, ends.isStraight);

    const int four = hand.four, three = hand.Alike(3), fullHouse = hand.complete ? hand.FullHouse() : -1;
    Set(PCAT_4K, four >= 0);
    Set(PCAT_4W, four == wild);
    Set(PCAT_4KAces, hand.FourOf(C_A, C_A));
    Set(PCAT_4K234, hand.FourOf(C_2, C_4));
    Set(PCAT_4K5thruK, hand.FourOf(C_5, C_K));
    Set(PCAT_4KJQK, hand.FourOf(C_J, C_K));
    Set(PCAT_4K2thruT, hand.FourOf(C_2, C_T));
    Set(PCAT_FourEights, hand.Alike(4, C_8) == C_8);
    const int blackJacks = hand.CountOf({9, 22}), jacks = hand.CountOf({9, 22, 35, 48}),
              aces = hand.CountOf({12, 25, 38, 51});
    Set(PCAT_4K_Aces_BJ, blackJacks && hand.FourOf(C_A, C_A));
    Set(PCAT_4K_234_BJ, blackJacks && hand.FourOf(C_2, C_4));
    Set(PCAT_4K_BJ, blackJacks && jacks < 4 && four >= 0);
    Set(PCAT_4K_Aces_Or_4K_Jacks, aces >= 4 || jacks >= 4);
    if (hand.complete) {
        Set(PCAT_4KAKick, hand.FourOf(C_A, C_A) && hand.Kicker(C_2, C_4));
        Set(PCAT_4K234Kick, hand.FourOf(C_2, C_4) && (hand.Kicker(C_2, C_4) || hand.Kicker(C_A, C_A)));
        Set(PCAT_SBN_FourK5thruK_A, hand.FourOf(C_5, C_K) && hand.Kicker(C_A, C_A));
        Set(PCAT_SBN_FourK5thruK_K, hand.FourOf(C_5, C_K) && hand.Kicker(C_K, C_K));
        Set(PCAT_SBN_FourK5thruK_Q, hand.FourOf(C_5, C_K) && hand.Kicker(C_Q, C_Q));
        Set(PCAT_SBN_FourK5thruK_J, hand.FourOf(C_5, C_K) && hand.Kicker(C_J, C_J));
        Set(PCAT_SBN_Four234wJQK, hand.FourOf(C_2, C_4) && hand.Kicker(C_J, C_K));
        Set(PCAT_SBN_Four234wJQKA, hand.FourOf(C_2, C_4) && hand.Kicker(C_J, C_A));
        Set(PCAT_SBN_FourAwJQK, hand.FourOf(C_A, C_A) && hand.Kicker(C_J, C_K));
        Set(PCAT_SBN_FourK_A, four >= 0 && four != C_A && hand.Kicker(C_A, C_A));
        Set(PCAT_SBN_FourK_K, four >= 0 && four != C_K && hand.Kicker(C_K, C_K));
        Set(PCAT_SBN_FourK_Q, four >= 0 && four != C_Q && hand.Kicker(C_Q, C_Q));
        Set(PCAT_SBN_FourK_J, four >= 0 && four != C_J && hand.Kicker(C_J, C_J));
    }
    Set(PCAT_SBN_FourW_A, four == wild && hand.Kicker(C_A, C_A));
    Set(PCAT_SBN_FourW_K, four == wild && hand.Kicker(C_K, C_K));
    Set(PCAT_SBN_FourW_Q, four == wild && hand.Kicker(C_Q, C_Q));
    Set(PCAT_SBN_FourW_J, four == wild && hand.Kicker(C_J, C_J));

    const int five = hand.complete ? hand.FiveAlike() : -1;
    Set(PCAT_5K, five >= 0);
    const bool naturalFour = four >= 0 && ReferenceHand(hand.codes, {}, true, true).four >= 0;
    Set(PCAT_FourK_Natural, naturalFour);
    Set(PCAT_FiveK_1Deuce, naturalFour && five >= 0);
    Set(PCAT_5KA, five == C_A);
    Set(PCAT_SBN_FiveK_A, five == C_A);
    Set(PCAT_UVD_FiveAces, five == C_A);
    Set(PCAT_SBN_FiveK_K, five == C_K);
    Set(PCAT_SBN_FiveK_Q, five == C_Q);
    Set(PCAT_SBN_FiveK_J, five == C_J);
    Set(PCAT_FiveEights, five == C_8);
    Set(PCAT_5K3thru5, In(five, C_3, C_5));
    Set(PCAT_5K6thruK, In(five, C_6, C_K));
    Set(PCAT_UVD_Five234s, In(five, C_2, C_4));
    Set(PCAT_UVD_Five5thruKs, In(five, C_5, C_K));
    Set(PCAT_FiveDeuces, five == wild);
    Set(PCAT_42PlusA, four == wild && five == C_A);

    Set(PCAT_FH, fullHouse >= 0);
    Set(PCAT_SBN_FullHouse_3A, fullHouse == C_A);
    Set(PCAT_SBN_FullHouse_3K, fullHouse == C_K);
    Set(PCAT_SBN_FullHouse_3Q, fullHouse == C_Q);
    Set(PCAT_SBN_FullHouse_3J, fullHouse == C_J);
    Set(PCAT_FullHouseWithThreeEights, hand.complete && hand.FullHouse(C_8) == C_8);
    Set(PCAT_3K, three >= 0);
    Set(PCAT_ThreeEights, hand.Alike(3, C_8) == C_8);

    const bool twoPairs = hand.pairs.count == 2;
    Set(PCAT_2P, twoPairs);
    Set(PCAT_JB, hand.PairOf(C_J, C_A));
    Set(PCAT_JBOR2P, twoPairs || hand.PairOf(C_J, C_A));
    Set(PCAT_QB, hand.PairOf(C_Q, C_A));
    Set(PCAT_KB, hand.PairOf(C_K, C_A));
    Set(PCAT_AB, hand.PairOf(C_A, C_A));
    Set(PCAT_PairA, hand.PairOf(C_A, C_A));
    Set(PCAT_Pair5thruT, hand.PairOf(C_5, C_T));

    if (hand.complete) {
        Set(PCAT_4KJV, four >= 0 || hand.JorvaskCards(C_2, C_T)[0] >= 0);
        Set(PCAT_4K234JV, hand.FourOf(C_2, C_4) || hand.JorvaskCards(C_2, C_4)[0] >= 0);
        Set(PCAT_4K5thruKJV, hand.FourOf(C_5, C_K) || hand.JorvaskCards(C_5, C_T)[0] >= 0);
        Set(PCAT_VL_RedFlush, hand.AllRed());
        Set(PCAT_VL_BlackFlush, hand.AllBlack());
        Set(PCAT_VL_RedStraightFlush, hand.AllRed() && ends.isStraight);
        Set(PCAT_VL_BlackStraightFlush, hand.AllBlack() && ends.isStraight);
        Set(PCAT_VL_RedRoyalFlush, hand.AllRed() && royalEnds);
        Set(PCAT_VL_BlackRoyalFlush, hand.AllBlack() && royalEnds);
    }
    return held;
}

inline Categories ReferenceSix(const ReferenceHand& hand) {
    Categories held;
    const auto Set = [&](Category category, bool holds) {
        if (holds) held.set(static_cast<std::size_t>(category));
    };
    const ReferenceHand::Ends ends = hand.Straight();
    const bool flush = hand.complete && hand.OneSuit();
    const auto NineUp = [](int rank) { return rank >= C_9 && rank != JOKER; };
    const bool royal = flush && ends.isStraight && NineUp(ends.low) && NineUp(ends.high);
    Set(PCAT_6C_Flush, flush);
    Set(PCAT_6C_Straight, ends.isStraight);
    Set(PCAT_6C_StraightFlush, flush && ends.isStraight);
    Set(PCAT_6C_RoyalFlush, royal);
    Set(PCAT_6C_RoyalFlush_Wild, royal);
    Set(PCAT_6C_RoyalFlush_NoWild, royal && !hand.wilds);

    int pairs = hand.wilds / 2, threes = 0;
    bool four = hand.wilds >= 4;
    for (int rank = C_2; rank <= 52; ++rank) {
        pairs += hand.Held(rank) / 2;
        threes += hand.Held(rank) == 3;
        four |= hand.Held(rank) >= 4;
    }
    const bool naturalsAlike = hand.naturalCount == 0 || hand.Held(hand.naturals[0]) == hand.naturalCount;
    Set(PCAT_6C_ThreePairs, pairs == 3 && !four);
    Set(PCAT_6C_FourOfAKind_wPair, pairs == 3 && four);
    Set(PCAT_6C_TwoThreeOfAKinds, threes == 2);
    Set(PCAT_6C_FourW_wPair, hand.complete && hand.wilds == 4 && naturalsAlike);
    Set(PCAT_6C_SixOfAKind, hand.complete && naturalsAlike && hand.wilds != 1 && hand.wilds != 4);
    return held;
}

}  // namespace casino::poker
