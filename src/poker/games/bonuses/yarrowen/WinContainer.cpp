#include "poker/games/bonuses/yarrowen/WinContainer.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(WinContainer);

namespace {

std::string_view BoxName(HandResultType result) {
    using enum HandResultType;
    constexpr std::pair<HandResultType, std::string_view> names[]{
        {RoyalFlush, "Royal Flush"},
        {RoyalFlush_NoWild, "Royal Flush\nno Deuces"},
        {FourW, "4 Deuces"},
        {RoyalFlush_Wild, "Royal Flush\nw/ Deuces"},
        {FiveK, "5 of a kind"},
        {StraightFlush, "Straight\nFlush"},
        {FourOfAKind_AceKicker, "4 Aces w/\nany 2,3,4"},
        {FourOfAKind_234Kicker, "4 2s,3s,4s\nw/Ace 2,3,4"},
        {FourOfAKind_Aces, "4 Aces"},
        {FourOfAKind_234, "4 2s,3s,4s"},
        {FourOfAKind_5ThruK, "4 5s thru Ks"},
        {FourOfAKind, "4 of a kind"},
        {FullHouse, "Full House"},
        {Flush, "Flush"},
        {Straight, "Straight"},
        {ThreeOfAKind, "3 of a kind"},
        {TwoPair, "2 pair"},
        {QB, "Queens or\nBetter"},
        {JacksOrBetter, "Jacks or\nBetter"},
        {Pair5ThruT, "Pair of 5s\nthru 10s"},
    };
    for (const auto& [named, name] : names)
        if (named == result) return name;
    return {};
}

}  // namespace

void WinContainer::Describe(engine::Fields& fields) { fields("name", nameText)("amount", amountText); }

void WinContainer::updateText(HandResultType result, int winAmount, int numWins) {
    Object().SetActive(true);
    nameText->SetText(BoxName(result));
    amountText->SetText(fmt::format("{} x {}", numWins, CreditsText(winAmount)));
}

}  // namespace casino::poker
