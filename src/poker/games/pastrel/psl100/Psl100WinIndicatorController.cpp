#include "poker/games/pastrel/psl100/Psl100WinIndicatorController.h"

#include "engine/Log.h"

namespace casino::poker {

REGISTER_COMPONENT(Psl100WinIndicatorController);
REGISTER_COMPONENT(PSL100_HandInterface);

engine::Color Psl100WinIndicatorController::GetWinColor(HandResultType result) {
    using enum HandResultType;
    static constexpr std::pair<HandResultType, engine::Color> WinColorMap[]{
        {JacksOrBetter, {0xFC, 0x99, 0x99}},
        {FourW, {0xCF, 0x00, 0x99}},
        {KingsOrBetter, {0xFC, 0x99, 0x99}},
        {FourTwoPlusAce, {0xCF, 0x00, 0x99}},
        {TwoPair, {0xCF, 0x00, 0x99}},
        {FiveK, {0x00, 0xAA, 0x00}},
        {ThreeOfAKind, {0x42, 0xEF, 0x42}},
        {FiveOfAKind_Aces, {0x00, 0xAA, 0x00}},
        {FourOfAKind, {0x9A, 0x00, 0xBD}},
        {FiveOfAKind_3Thru5, {0x00, 0xFF, 0xFF}},
        {FourOfAKind_234, {0x00, 0xAD, 0x00}},
        {FiveOfAKind_6ThruK, {0xC6, 0xC6, 0xC6}},
        {FourOfAKind_234Kicker, {0x9C, 0x00, 0xBD}},
        {Flush, {0xFF, 0x31, 0x86}},
        {FourOfAKind_5ThruK, {0x9C, 0x00, 0xBD}},
        {FullHouse, {0xC6, 0xC6, 0xC6}},
        {FourOfAKind_Aces, {0x00, 0x00, 0xFF}},
        {RoyalFlush_Wild, {0xFA, 0xDA, 0x63}},
        {FourOfAKind_AceKicker, {0x9A, 0x00, 0xBD}},
        {RoyalFlush_NoWild, {0x3B, 0xC6, 0xF9}},
        {Straight, {0x00, 0xFF, 0xFF}},
        {RoyalFlush, {0xFF, 0xC6, 0x00}},
        {StraightFlush, {0xFF, 0x8A, 0x3D}},
    };
    for (const auto& [coloured, color] : WinColorMap)
        if (coloured == result) return color;
    engine::log::Error("(PSL100_WinIndicator) No Color for: {}", engine::EnumName(result));
    return engine::white;
}

}  // namespace casino::poker
