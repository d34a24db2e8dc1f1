#include "poker/games/bonuses/lorrant/LorrantRules.h"

#include <algorithm>
#include <bit>

#include "poker/cards/EvaluationCode.h"

namespace casino::poker::lorrant {

namespace {

// What the rules ask about a hold. All but the first three are about the held cards that are not wild.
struct Kept {
    int held = 0, wild = 0;
    std::array<int, ranksInSuit> discarded{}, ofRank{};
    int count = 0, most = 0, values = 0;
    bool isSuited = true, isRoyal = true, isRun = true;

    Kept(std::span<const int, 5> dealt, unsigned hold, bool areDeucesWild) : held(std::popcount(hold)) {
        unsigned ranks = 0, suits = 0;
        for (size_t slot = 0; slot < dealt.size(); ++slot) {
            const int rank = dealt[slot] % ranksInSuit;
            if ((hold >> slot & 1) == 0) {
                ++discarded[rank];
            } else if (areDeucesWild && rank == C_2) {
                ++wild;
            } else {
                most = std::max(most, ++ofRank[rank]);
                ranks |= 1u << rank;
                suits |= 1u << dealt[slot] / ranksInSuit;
            }
        }
        count = held - wild;
        if (count == 0) return;
        values = std::popcount(ranks);
        isSuited = std::has_single_bit(suits);
        isRoyal = std::countr_zero(ranks) >= C_T;
        const bool isAceLow = (ranks & ~(1u << C_A)) < 1u << C_6;
        isRun = most == 1 && (isAceLow || ranks >> std::countr_zero(ranks) < 1u << 5);
    }

    // Whether some value below the ace is held at least this many times, and no card of it is thrown away.
    bool HasLiveValue(int times) const {
        for (int rank = C_2; rank < C_A; ++rank)
            if (ofRank[rank] >= times && discarded[rank] == 0) return true;
        return false;
    }

    bool HasDiscardedOfHeld(int times) const {
        for (int rank = C_2; rank <= C_A; ++rank)
            if (ofRank[rank] > 0 && discarded[rank] >= times) return true;
        return false;
    }
};

// Three of a kind, straight, flush, full house, four of a kind, four aces.
Eligible EligibleNonDeuces(const Kept& kept) {
    const int aces = kept.ofRank[C_A];
    const bool areAcesLive = kept.discarded[C_A] == 0;
    if (kept.held < 2) return {true, true, true, true, true, areAcesLive};
    if (kept.held == 4)
        return {kept.values == 3, kept.isRun, kept.isSuited, kept.values == 2, kept.most == 3 && aces != 3,
                aces == 3};
    const bool fullHouse = kept.held == 2 ? !kept.HasDiscardedOfHeld(3) : kept.most > 1 && aces != 2;
    return {kept.most < 3,
            kept.isRun,
            kept.isSuited,
            fullHouse,
            kept.HasLiveValue(kept.held - 1),
            aces >= kept.held - 1 && areAcesLive};
}

// Full house, four of a kind, straight flush, five of a kind, wild royal, four deuces.
Eligible EligibleDeuces(const Kept& kept) {
    const int deucesGone = kept.discarded[C_2];
    const bool wildRoyal = kept.isSuited && kept.isRoyal && deucesGone < 4;
    const bool straightFlush = kept.isSuited && kept.isRun && !(kept.isRoyal && kept.ofRank[C_A] > 0);
    const bool fourDeuces = kept.count < 2 && deucesGone == 0;
    if (kept.held < 4)
        return {kept.wild < 2 && kept.values < 3,
                kept.wild < 3 && kept.values < 3,
                kept.count < 2 || straightFlush,
                kept.held == 0 ? deucesGone < 4 : kept.values < 2,
                wildRoyal,
                fourDeuces};
    if (kept.wild == 4) return {};
    if (kept.wild == 0)
        return {kept.values <= 2, kept.most == 3, straightFlush, kept.most >= 3, wildRoyal, false};
    const bool fiveOfAKind = kept.wild == 3 || (kept.values == 1 && !kept.HasDiscardedOfHeld(1));
    return {false, kept.wild == 2 && kept.isSuited, straightFlush, fiveOfAKind, wildRoyal, fourDeuces};
}

}  // namespace

LorrantBonusData BonusDataFor(bool areDeucesWild, int hands) {
    using enum HandResultType;
    // The best holds reach each of the top counts once in 1,600 to 8,400 rounds.
    const auto top = [hands](int of10, int of25, int of100) {
        return hands <= 10 ? of10 : hands <= 25 ? of25 : of100;
    };
    if (areDeucesWild)
        return {{{FullHouse, 15, top(5, 10, 27)},
                 {FourOfAKind, 15, top(7, 12, 36)},
                 {StraightFlush, 50, top(4, 8, 22)},
                 {FiveK, 75, top(3, 6, 15)},
                 {RoyalFlush_Wild, 125, top(3, 6, 16)},
                 {FourW, 1200, top(2, 3, 7)}}};
    return {{{ThreeOfAKind, 12, top(6, 9, 23)},
             {Straight, 15, top(5, 9, 26)},
             {Flush, 20, top(6, 10, 29)},
             {FullHouse, 30, top(4, 7, 17)},
             {FourOfAKind, 200, top(3, 4, 10)},
             {FourOfAKind_Aces, 1500, top(2, 3, 7)}}};
}

Eligible EligibleAfter(std::span<const int, 5> dealt, unsigned hold, bool areDeucesWild) {
    const Kept kept(dealt, hold, areDeucesWild);
    if (kept.held == 5) return {};
    return areDeucesWild ? EligibleDeuces(kept) : EligibleNonDeuces(kept);
}

HandResultType BonusResultOf(HandResultType result, std::span<const int> cards, bool areDeucesWild) {
    using enum HandResultType;
    if (result == FourTwoPlusAce) return FourW;
    if (result >= FiveOfAKind_Aces && result <= FiveK) return FiveK;
    if (areDeucesWild || result < FourOfAKind_AceKicker || result > FourOfAKind) return result;
    const auto aces = std::ranges::count(cards, C_A, [](int code) { return code % ranksInSuit; });
    return aces == 4 ? FourOfAKind_Aces : FourOfAKind;
}

const char* NameOf(HandResultType bonusResult) {
    using enum HandResultType;
    constexpr std::pair<HandResultType, const char*> names[]{{ThreeOfAKind, "3 of a Kind"},
                                                             {Straight, "Straight"},
                                                             {Flush, "Flush"},
                                                             {FullHouse, "Full House"},
                                                             {FourOfAKind, "4 of a Kind"},
                                                             {FourOfAKind_Aces, "4 Aces"},
                                                             {StraightFlush, "Straight Flush"},
                                                             {FiveK, "5 of a Kind"},
                                                             {RoyalFlush_Wild, "Wild Royal"},
                                                             {FourW, "4 Deuces"}};
    for (const auto& [result, name] : names)
        if (result == bonusResult) return name;
    return "";
}

}  // namespace casino::poker::lorrant
