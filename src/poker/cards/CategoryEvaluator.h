// Tells whether a hand satisfies a category, wild cards filling in. The framework's three evaluators are one
// evaluator with different house rules.
#pragma once

#include <span>

#include "poker/cards/Category.h"
#include "poker/cards/EvaluationCode.h"
#include "poker/cards/HandTally.h"

namespace casino::poker {

struct HouseRules {
    enum class Known : uint8_t { Plain, WithJorvask, All };
    Known known = Known::All;  // a category that the evaluator has not heard of is never satisfied
    bool jokerIsWild = true;   // in a five-card hand, whatever the wild set says; if not, a joker is a two
    bool fiveNaturalsAlike = true;  // whether five of a kind can come without a wild card
    RankSet fiveDeuces = wildRank;  // the rank of PCAT_FiveDeuces
};

class CategoryEvaluator {
public:
    constexpr explicit CategoryEvaluator(const HouseRules& house) : house(house) {}

    // c holds five evaluation codes, or six for a six-card hand; wc those that count as wild.
    bool evaluate(std::span<const int> c, WildSet wc, Category evaltype);

    // The same in two steps, for trying many categories on one hand.
    HandTally Count(std::span<const int> c, WildSet wc) const;
    bool Satisfies(const HandTally& hand, Category category);

    // Whether the last test found a Jorvask four of a kind: three alike whose two other cards add up to their
    // rank. The positions of those two cards stay until the next such test.
    bool getIsJV() const { return isJV; }
    int getJVcard1() const { return card1JV; }
    int getJVcard2() const { return card2JV; }

private:
    bool HoldsJorvask(const HandTally& hand, RankSet ranks);

    HouseRules house;
    bool isJV = false;
    int card1JV = -1;
    int card2JV = -1;
};

// The evaluator of the games: every category, five cards or six.
class PCatNRV : public CategoryEvaluator {
public:
    constexpr PCatNRV() : CategoryEvaluator(HouseRules{}) {}
};

// Plain video poker, five cards only.
class PCat : public CategoryEvaluator {
public:
    constexpr PCat() : CategoryEvaluator({HouseRules::Known::Plain, false, false, Rank(C_2)}) {}
};

// Plain video poker with the Jorvask and black-jack fours of a kind.
class PCatwithJV : public CategoryEvaluator {
public:
    constexpr PCatwithJV() : CategoryEvaluator({HouseRules::Known::WithJorvask, false, true, Rank(C_2)}) {}
};

// What is announced about the Jorvask four of a kind after a hand has been evaluated.
struct JVInfo {
    int iHandIndex = 0;
    bool IsJV = false;
    int JVCard1 = -1;
    int JVCard2 = -1;
};

}  // namespace casino::poker
