#include <string>
#include <vector>

#include <gtest/gtest.h>

#include "poker/cards/Codes.h"
#include "poker/cards/HandAnalyzer.h"
#include "poker/cards/HandResults.h"

namespace casino::poker {
namespace {

TEST(HandAnalyzer, MarksTheCardsThatMakeTheResult) {
    using enum HandResultType;
    struct {
        const char* hand;
        bool deucesWild;
        HandResultType result;
        const char* marked;
    } cases[] = {
        {"Ks Kh Kd Kc 3s", false, FourOfAKind_5ThruK, "xxxx-"},
        {"Ks Kh Kd Kc 3s", false, FourOfAKind_234, "-----"},
        {"Js Jh Jd 2c 5s", true, FourOfAKind, "xxxx-"},
        {"Js 2h 2d 2c 5s", true, ThreeOfAKind, "xxx--"},  // no more wild cards than it takes
        {"As Ah 9d 6c 3s", false, JacksOrBetter, "xx---"},
        {"Ts Th 9d 6c 3s", false, JacksOrBetter, "-----"},
        {"3s 9h 9d 6c 3d", false, JacksOrBetterOr2Pair, "xxx-x"},
        {"Qs 9h 8d 6c Qd", false, JacksOrBetterOr2Pair, "x---x"},
        {"3s 9h 9d 6c 9s", false, ThreeOfAKind, "-xx-x"},
        {"2s 2h 2d 2c 9s", true, FourW, "xxxx-"},
        {"3s 9s 8s 6s Ks", false, Flush, "xxxxx"},
        {"3s 9s 8s 6s Ks", false, Nothing, "-----"},
        {"3s 9s 8s 6s Ks", false, SixCards_Flush, "-----"},
    };
    for (const auto& [hand, deucesWild, result, marked] : cases) {
        std::vector<Card> cards;
        std::array<bool, 5> wilds{};
        for (int code : CodesOf(hand)) {
            wilds[cards.size()] = deucesWild && code % ranksInSuit == C_2;
            cards.emplace_back(code);
        }
        std::string mask;
        for (bool isMarked : HandAnalyzer::GetCardResultMask(std::span<const Card, 5>(cards), wilds, result))
            mask += isMarked ? 'x' : '-';
        EXPECT_EQ(mask, marked) << hand << " as " << GetHandName(result);
    }
}

TEST(HandResults, NamesResultsByGame) {
    using enum HandResultType;
    EXPECT_EQ(GetHandName(RoyalFlush_NoWild), "Royal Flush No Deuces");
    EXPECT_EQ(GetHandName(RoyalFlush_NoWild, true), "Royal Flush No Wild");
    EXPECT_EQ(GetHandName(RoyalFlush_Wild, true), "Royal Flush");
    EXPECT_EQ(GetHandName(FullHouse, true), "Full House");
    EXPECT_EQ(GetHandName(Nothing), "");
    EXPECT_EQ(GetHandName(static_cast<HandResultType>(handResultCount)), "Null");
}

}  // namespace
}  // namespace casino::poker
