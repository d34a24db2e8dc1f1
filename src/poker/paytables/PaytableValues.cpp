#include "poker/paytables/PaytableValues.h"

#include <algorithm>
#include <array>
#include <cstddef>

namespace casino::poker {

namespace {

using enum GameFamily;
using enum HandResultType;

// A hand takes the first row that it satisfies, so these orders are part of the games' rules.
template <std::size_t size>
using Order = std::array<HandResultType, size>;

// clang-format off
constexpr Order<9> jacks = {
    RoyalFlush, StraightFlush, FourOfAKind,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
constexpr Order<9> jacksQuadsFirst = {
    RoyalFlush, FourOfAKind, StraightFlush,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
constexpr Order<10> jacksJorvask = {
    RoyalFlush, StraightFlush, FourOfAKind, FourOfAKind_JV,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};

constexpr Order<11> quads = {
    RoyalFlush, StraightFlush, FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
constexpr Order<13> quadsJorvask = {
    RoyalFlush, StraightFlush, FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK,
    FourOfAKind_234JV, FourOfAKind_5ThruKJV,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};

constexpr Order<13> kickers = {
    RoyalFlush, StraightFlush, FourOfAKind_AceKicker, FourOfAKind_234Kicker,
    FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
constexpr Order<15> kickersJorvask = {
    RoyalFlush, StraightFlush, FourOfAKind_AceKicker, FourOfAKind_234Kicker,
    FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK, FourOfAKind_234JV, FourOfAKind_5ThruKJV,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
constexpr Order<13> kickersFirst = {
    RoyalFlush, FourOfAKind_AceKicker, FourOfAKind_234Kicker,
    FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK, StraightFlush,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
constexpr Order<15> kickersFirstJorvask = {
    RoyalFlush, FourOfAKind_AceKicker, FourOfAKind_234Kicker,
    FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK, FourOfAKind_234JV, FourOfAKind_5ThruKJV, StraightFlush,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};

constexpr Order<14> blackJack = {
    RoyalFlush, FourOfAKind_Aces_BJ, FourOfAKind_234_BJ, FourOfAKind_BJ,
    FourOfAKind_Or_4Jacks, FourOfAKind_234, StraightFlush, FourOfAKind,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};

constexpr Order<10> deuces = {
    RoyalFlush_NoWild, FourW, RoyalFlush_Wild, FiveK, StraightFlush,
    FourOfAKind, FullHouse, Flush, Straight, ThreeOfAKind};
constexpr Order<13> deucesBonus = {
    RoyalFlush_NoWild, FourTwoPlusAce, FourW, RoyalFlush_Wild,
    FiveOfAKind_Aces, FiveOfAKind_3Thru5, FiveOfAKind_6ThruK, StraightFlush,
    FourOfAKind, FullHouse, Flush, Straight, ThreeOfAKind};

constexpr Order<11> jokerKings = {
    RoyalFlush_NoWild, FiveK, RoyalFlush_Wild, StraightFlush, FourOfAKind,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, KingsOrBetter};
constexpr Order<11> jokerAces = {
    RoyalFlush_NoWild, FiveK, RoyalFlush_Wild, StraightFlush, FourOfAKind,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, AcesOrBetter};
constexpr Order<10> jokerTwoPair = {
    RoyalFlush_NoWild, FiveK, RoyalFlush_Wild, StraightFlush, FourOfAKind,
    FullHouse, Flush, Straight, ThreeOfAKind, TwoPair};
// clang-format on

// The colour hands of a game that has them come right after its royal flush.
constexpr Order<6> colourHands = {Velloran_BlackRoyalFlush,    Velloran_RedRoyalFlush,
                                  Velloran_BlackStraightFlush, Velloran_RedStraightFlush,
                                  Velloran_BlackFlush,         Velloran_RedFlush};

template <std::size_t size>
constexpr Order<size + colourHands.size()> WithColours(const Order<size>& order) {
    Order<size + colourHands.size()> result{order.front()};
    std::ranges::copy(colourHands, result.begin() + 1);
    std::ranges::copy(order.begin() + 1, order.end(), result.begin() + 1 + colourHands.size());
    return result;
}

constexpr auto jacksColours = WithColours(jacks);
constexpr auto quadsColours = WithColours(quads);
constexpr auto kickersColours = WithColours(kickers);
constexpr auto kickersFirstColours = WithColours(kickersFirst);

// What a row pays: credits for each credit staked, and the top award where there is one.
struct Pay {
    int factor = 0;
    int top = -1;

    constexpr Pay(int factor = 0, int top = -1) : factor(factor), top(top) {}
};

constexpr Pay royal{250, 4000};

// Colour hands pay nothing but their top awards. Any factor of 0 or below says so.
struct ColourPays {
    int factor = 0;
    int straightFlush = 0;
};

// One pay table on one line. The pays follow the order's rows, without the colour hands and without the
// Jorvask four of a kind, which pays what the natural one pays.
struct Table {
    GameFamily family;
    std::span<const HandResultType> order;
    Pay pays[14];
    ColourPays colours = {};
};

// clang-format off
constexpr Table tables[] = {
    {F0SF0,        jacks, {royal, 50, 25, 9, 6, 4, 3, 2, 1}},
    {F0SF1,        jacks, {royal, 50, 25, 9, 5, 4, 3, 2, 1}},
    {F0SF2,        jacks, {royal, 50, 25, 8, 6, 4, 3, 2, 1}},
    {F0SF3,        jacks, {royal, 50, 25, 8, 5, 4, 3, 2, 1}},
    {F0SF4,        jacks, {royal, 50, 25, 7, 5, 4, 3, 2, 1}},
    {F0SF5,        jacks, {royal, 50, 25, 6, 5, 4, 3, 2, 1}},
    {F0SF2A,       jacks, {  800, 50, 25, 8, 6, 4, 3, 2, 1}},
    {F0SF200,      jacks, {royal, 50, 20, 9, 6, 4, 3, 2, 1}},
    {F0SF300,      jacks, {royal, 50, 20, 8, 6, 4, 3, 2, 1}},

    {F2SF0,        jacks, {royal, 50, 80, 9, 6, 4, 3, 1, 1}},
    {F2SF5,        jacks, {royal, 50, 80, 9, 5, 4, 3, 1, 1}},
    {F2SF1,        jacks, {royal, 50, 80, 8, 6, 4, 3, 1, 1}},
    {F2SF2,        jacks, {royal, 50, 80, 8, 5, 4, 3, 1, 1}},
    {F2SF3,        jacks, {royal, 50, 80, 7, 5, 4, 3, 1, 1}},
    {F2SF4,        jacks, {royal, 50, 80, 6, 5, 4, 3, 1, 1}},
    {F2SF200,      jacks, {royal, 50, 75, 9, 6, 4, 3, 1, 1}},
    {F2SF300,      jacks, {royal, 50, 75, 8, 6, 4, 3, 1, 1}},
    {F2SF400,      jacks, {royal, 50, 75, 8, 5, 4, 3, 1, 1}},
    {F182SF1,      jacks, {royal, 50, 80, 8, 6, 4, 3, 1, 1}},
    {F182SF2,      jacks, {royal, 50, 80, 8, 5, 4, 3, 1, 1}},
    {F182SF3,      jacks, {royal, 50, 80, 7, 5, 4, 3, 1, 1}},
    {F182SF4,      jacks, {royal, 50, 80, 6, 5, 4, 3, 1, 1}},
    {F2SF4A, jacksQuadsFirst, {800, 80, 50, 6, 5, 4, 3, 1, 1}},

    {F1SF0,        quads, {royal, 50, 80, 40, 25, 8, 5, 4, 3, 2, 1}},
    {F1SF1,        quads, {royal, 50, 80, 40, 25, 7, 5, 4, 3, 2, 1}},
    {F1SF2,        quads, {royal, 50, 80, 40, 25, 6, 5, 4, 3, 2, 1}},
    {F1SF4,        quads, {royal, 50, 80, 40, 20, 8, 5, 4, 3, 2, 1}},
    {F1SF5,        quads, {royal, 50, 80, 40, 20, 7, 5, 4, 3, 2, 1}},
    {F1SF0A,       quads, {royal, 50, 80, 40, 25, {8, 50}, {5, 42}, 4, 3, 2, 1}},
    {F1SF2A,       quads, {  800, 50, 80, 40, 25, 6, 5, 4, 3, 2, 1}},
    {F1SF200,      quads, {royal, 50, 80, 35, 20, 7, 5, 4, 3, 2, 1}},
    {F181SF0,      quads, {royal, 50, 80, 40, 25, 8, 5, 4, 3, 2, 1}},
    {F181SF1,      quads, {royal, 50, 80, 40, 25, 7, 5, 4, 3, 2, 1}},
    {F181SF2,      quads, {royal, 50, 80, 40, 25, 6, 5, 4, 3, 2, 1}},

    {F112SF0,      quads, {royal, 100, 240, 120, 50, 9, 5, 4, 3, 1, 1}},
    {F112SF1,      quads, {royal, 100, 240, 120, 50, 8, 5, 4, 3, 1, 1}},
    {F112SF2,      quads, {royal, 100, 240, 120, 50, 7, 5, 4, 3, 1, 1}},

    {F3SF9,        quads, {royal, 80, 160, 80, 50, 10, 7, 5, 3, 1, 1}},
    {F3SF0,        quads, {royal, 50, 160, 80, 50, 10, 7, 5, 3, 1, 1}},
    {F3SF1,        quads, {royal, 50, 160, 80, 50,  9, 7, 5, 3, 1, 1}},
    {F3SF6,        quads, {royal, 50, 160, 80, 50, 10, 6, 5, 3, 1, 1}},
    {F3SF8,        quads, {royal, 50, 160, 80, 50, 10, 7, 4, 3, 1, 1}},
    {F3SF10,       quads, {royal, 50, 160, 80, 50,  9, 7, 4, 3, 1, 1}},
    {F3SF2,        quads, {royal, 50, 160, 80, 50,  9, 6, 5, 3, 1, 1}},
    {F3SF3,        quads, {royal, 50, 160, 80, 50,  9, 6, 4, 3, 1, 1}},
    {F3SF11,       quads, {royal, 50, 160, 80, 50,  8, 6, 5, 3, 1, 1}},
    {F3SF7,        quads, {royal, 50, 160, 80, 50,  9, 5, 4, 3, 1, 1}},
    {F3SF4,        quads, {royal, 50, 160, 80, 50,  8, 5, 4, 3, 1, 1}},
    {F3SF200,      quads, {royal, 50, 160, 80, 45, 10, 7, 5, 3, 1, 1}},
    {F3SF300,      quads, {royal, 50, 160, 80, 45,  9, 7, 5, 3, 1, 1}},
    {F3SF700,      quads, {royal, {50, 1000}, 160, 80, 50, 9, 5, 4, 3, 1, 1}},
    {F183SF1,      quads, {royal, 50, 160, 80, 50,  9, 7, 5, 3, 1, 1}},
    {F183SF2,      quads, {royal, 50, 160, 80, 50,  9, 6, 5, 3, 1, 1}},
    {F183SF3,      quads, {royal, 50, 160, 80, 50,  9, 6, 4, 3, 1, 1}},
    {F183SF4,      quads, {royal, 50, 160, 80, 50,  9, 5, 4, 3, 1, 1}},

    {F4SF0,        kickers, {royal, 50, 400, 160, 160, 80, 50, 10, 6, 4, 3, 1, 1}},
    {F4SF1,        kickers, {royal, 50, 400, 160, 160, 80, 50,  9, 6, 4, 3, 1, 1}},
    {F4SF2,        kickers, {royal, 50, 400, 160, 160, 80, 50,  9, 5, 4, 3, 1, 1}},
    {F4SF3,        kickers, {royal, 50, 400, 160, 160, 80, 50,  8, 5, 4, 3, 1, 1}},
    {F4SF4,        kickers, {royal, 50, 400, 160, 160, 80, 50,  7, 5, 4, 3, 1, 1}},
    {F4SF5,        kickers, {royal, 50, 400, 160, 160, 80, 50,  6, 5, 4, 3, 1, 1}},
    {F4SF1A,       kickers, {royal, 50, 400, 160, 160, 80, 50, {9, 50}, {6, 42}, {4, 25}, 3, 1, 1}},
    {F4SF200,      kickers, {royal, 50, 400, 160, 160, 80, 45,  9, 6, 4, 3, 1, 1}},
    {F4SF222,      kickers, {royal, 50, 400, 160, 160, 80, 45, 10, 6, 4, 3, 1, 1}},
    {F4SF300,      kickers, {royal, 50, 400, 160, 160, 80, 45,  9, 5, 4, 3, 1, 1}},
    {F4SF400,      kickers, {royal, 50, 400, 160, 160, 80, 45,  8, 5, 4, 3, 1, 1}},
    {F184SF1,      kickers, {royal, 50, 400, 160, 160, 80, 50,  9, 6, 4, 3, 1, 1}},
    {F184SF2,      kickers, {royal, 50, 400, 160, 160, 80, 50,  9, 5, 4, 3, 1, 1}},
    {F184SF3,      kickers, {royal, 50, 400, 160, 160, 80, 50,  8, 5, 4, 3, 1, 1}},
    {F184SF4,      kickers, {royal, 50, 400, 160, 160, 80, 50,  7, 5, 4, 3, 1, 1}},
    {F184SF5,      kickers, {royal, 50, 400, 160, 160, 80, 50,  6, 5, 4, 3, 1, 1}},

    {F7SF0,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 9, 7, 4, 2, 1, 1}},
    {F7SF1,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 9, 6, 4, 2, 1, 1}},
    {F7SF2,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 9, 5, 4, 2, 1, 1}},
    {F7SF5,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 8, 6, 4, 2, 1, 1}},
    {F7SF3,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 8, 5, 4, 2, 1, 1}},
    {F7SF4,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 7, 5, 4, 2, 1, 1}},
    {F7SF7,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 45, 50, 9, 7, 4, 2, 1, 1}},
    {F7SF8,        kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 45, 50, 9, 6, 4, 2, 1, 1}},
    {F7SF10,       kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 45, 50, 9, 5, 4, 2, 1, 1}},
    {F7SF11,       kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 45, 50, 8, 6, 4, 2, 1, 1}},
    {F7SF12,       kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 45, 50, 8, 5, 4, 2, 1, 1}},
    {F7SF0_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 50, 50, 9, 7, 4, 2, 1, 1}},
    {F7SF1_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 50, 50, 9, 6, 4, 2, 1, 1}},
    {F7SF2_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 50, 50, 9, 5, 4, 2, 1, 1}},
    {F7SF3_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 50, 50, 8, 5, 4, 2, 1, 1}},
    {F7SF4_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 50, 50, 7, 5, 4, 2, 1, 1}},
    {F7SF7_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 45, 50, 9, 7, 4, 2, 1, 1}},
    {F7SF8_400800, kickersFirst, {{400, 4000}, 800, 400, 160, 80, 45, 50, 9, 6, 4, 2, 1, 1}},
    {F7SF0_250800, kickersFirst, {royal, {800, 4000}, 400, 160, 80, 50, 50, 9, 7, 4, 2, 1, 1}},
    {F7SF1_250800, kickersFirst, {royal, {800, 4000}, 400, 160, 80, 50, 50, 9, 6, 4, 2, 1, 1}},
    {F7SF2_250800, kickersFirst, {royal, {800, 4000}, 400, 160, 80, 50, 50, 9, 5, 4, 2, 1, 1}},
    {F7SF3_250800, kickersFirst, {royal, {800, 4000}, 400, 160, 80, 50, 50, 8, 5, 4, 2, 1, 1}},
    {F7SF4_250800, kickersFirst, {royal, {800, 4000}, 400, 160, 80, 50, 50, 7, 5, 4, 2, 1, 1}},
    {F187SF0,      kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 9, 7, 4, 2, 1, 1}},
    {F187SF1,      kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 9, 6, 4, 2, 1, 1}},
    {F187SF2,      kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 9, 5, 4, 2, 1, 1}},
    {F187SF3,      kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 8, 5, 4, 2, 1, 1}},
    {F187SF4,      kickersFirst, {{400, 4000}, {400, 4000}, 400, 160, 80, 50, 50, 7, 5, 4, 2, 1, 1}},

    {F114SF0, blackJack, {royal, 800, 400, 160, 160, 80, 50, 25, 9, 7, 4, 3, 1, 1}},
    {F114SF1, blackJack, {royal, 800, 400, 160, 160, 80, 50, 25, 9, 6, 4, 3, 1, 1}},
    {F114SF2, blackJack, {royal, 800, 400, 160, 160, 80, 50, 25, 8, 6, 4, 3, 1, 1}},
    {F114SF3, blackJack, {royal, 800, 400, 160, 160, 80, 50, 25, 9, 5, 4, 3, 1, 1}},
    {F114SF4, blackJack, {royal, 800, 400, 160, 160, 80, 50, 25, 8, 5, 4, 3, 1, 1}},

    {F170SF0,   jacksJorvask, {royal, 50, 47, 9, 6, 4, 3, 2, 1}},
    {F170SF3,   jacksJorvask, {royal, 50, 47, 8, 5, 4, 3, 2, 1}},
    {F171SF0,   quadsJorvask, {royal, 50, 100, 60, 46, 8, 5, 4, 3, 2, 1}},
    {F171SF1,   quadsJorvask, {royal, 50, 100, 60, 45, 7, 5, 4, 3, 2, 1}},
    {F173SF1,   quadsJorvask, {royal, 50, 160, 80, 55, 9, 7, 5, 3, 1, 1}},
    {F173SF2,   quadsJorvask, {royal, 50, 160, 80, 55, 9, 6, 5, 3, 1, 1}},
    {F17112SF1, quadsJorvask, {royal, 100, 240, 120, 50, 8, 5, 4, 3, 1, 1}},
    {F17112SF2, quadsJorvask, {royal, 100, 200, 100, 50, 7, 5, 4, 3, 1, 1}},
    {F17112SF3, quadsJorvask, {royal, 100, 240, 120, 50, 6, 5, 4, 3, 1, 1}},
    {F174SF1, kickersJorvask, {royal, 50, 400, 200, 200, 80, 52, 9, 6, 4, 3, 1, 1}},
    {F174SF2, kickersJorvask, {royal, 50, 400, 200, 200, 80, 50, 9, 5, 4, 3, 1, 1}},
    {F177SF1, kickersFirstJorvask, {{400, 4000}, {400, 4000}, 400, 200, 80, 50, 50, 9, 6, 4, 2, 1, 1}},
    {F177SF2, kickersFirstJorvask, {{400, 4000}, {400, 4000}, 400, 200, 80, 52, 50, 9, 5, 4, 2, 1, 1}},

    {F200SF1,   jacksColours, {royal,  50, 25, 9, 5, 4, 3, 2, 1}, {-1, 300}},
    {F200SF3,   jacksColours, {royal, 200, 25, 8, 6, 4, 3, 2, 1}, {-1, 300}},
    {F200SF5,   jacksColours, {royal, 200, 25, 7, 5, 4, 3, 2, 1}, {-1, 300}},
    {F200SF4,   jacksColours, {royal, 200, 25, 6, 5, 4, 3, 2, 1}, {-1, 300}},
    {F202SF1,   jacksColours, {royal, 150, 80, 8, 7, 4, 3, 1, 1}, {0, 300}},
    {F202SF2,   jacksColours, {royal, 150, 80, 8, 6, 4, 3, 1, 1}, {0, 300}},
    {F202SF3,   jacksColours, {royal, 200, 80, 8, 5, 4, 3, 1, 1}, {0, 300}},
    {F201SF1,   quadsColours, {royal, 200, 80, 40, 25, 7, 6, 4, 3, 2, 1}, {-1, 300}},
    {F201SF2,   quadsColours, {royal, 200, 80, 40, 25, 6, 5, 4, 3, 2, 1}, {-1, 300}},
    {F201SF200, quadsColours, {royal, 200, 80, 40, 25, 6, 5, 4, 3, 2, 1}, {-1, 285}},
    {F203SF2,   quadsColours, {royal, 200, 160, 80, 50, 9, 7, 5, 3, 1, 1}, {0, 300}},
    {F203SF3,   quadsColours, {royal, 200, 160, 80, 50, 9, 6, 4, 3, 1, 1}, {0, 300}},
    {F203SF7,   quadsColours, {royal, 200, 160, 80, 50, 9, 7, 5, 3, 1, 1}, {0, 250}},
    {F203SF700, quadsColours, {royal, 200, 160, 80, 50, 9, 5, 4, 3, 1, 1}, {0, 200}},
    {F204SF2,   kickersColours, {royal, 200, 400, 160, 160, 80, 50, 9, 6, 4, 3, 1, 1}, {0, 300}},
    {F204SF200, kickersColours, {royal, 200, 400, 160, 160, 80, 50, 9, 5, 4, 3, 1, 1}, {0, 300}},
    {F204SF3,   kickersColours, {royal, 200, 400, 160, 160, 80, 50, 8, 5, 4, 3, 1, 1}, {0, 300}},
    {F204SF4,   kickersColours, {royal, 200, 400, 160, 160, 80, 50, 7, 5, 4, 3, 1, 1}, {0, 250}},
    {F204SF5,   kickersColours, {royal, 200, 400, 160, 160, 80, 50, 6, 5, 4, 3, 1, 1}, {0, 225}},
    {F207SF1,   kickersFirstColours, {royal, 800, 400, 160, 80, 50, 200, 9, 6, 4, 2, 1, 1}, {0, 300}},
    {F207SF2,   kickersFirstColours, {royal, 800, 400, 160, 80, 50, 200, 9, 5, 4, 2, 1, 1}, {0, 300}},
    {F207SF3,   kickersFirstColours, {royal, 800, 400, 160, 80, 50, 200, 8, 5, 4, 2, 1, 1}, {0, 200}},
    {F207SF4,   kickersFirstColours, {royal, 800, 400, 160, 80, 50, 200, 7, 5, 4, 2, 1, 1}, {0, 175}},

    {F9SF0,   deuces, {royal, 200, 25, 15,  9, 5, 3, 2, 2, 1}},
    {F9SF1,   deuces, {royal, 200, 25, 16, 10, 4, 4, 3, 2, 1}},
    {F9SF2,   deuces, {royal, 200, 25, 15,  9, 4, 4, 3, 2, 1}},
    {F9SF3,   deuces, {royal, 200, 20, 12, 10, 4, 4, 3, 2, 1}},
    {F9SF4,   deuces, {royal, 200, 20, 12,  9, 4, 4, 3, 2, 1}},
    {F9SF5,   deuces, {royal, 200, 25, 16, 13, 4, 3, 2, 2, 1}},
    {F9SF6,   deuces, {royal, 200, 20, 10,  8, 4, 4, 3, 2, 1}},
    {F9SF7,   deuces, {royal, 200, 25, 15, 10, 4, 3, 2, 2, 1}},
    {F9SF8,   deuces, {royal, 200, 25, 15, 11, 4, 4, 3, 2, 1}},
    {F9SF9,   deuces, {royal, 200, 25, 15,  9, 4, 4, 3, 2, 1}},
    {F9SF9A,  deuces, {royal, 200, 25, 15,  9, 4, 4, 3, 2, 1}},
    {F9SF11,  deuces, {royal, 200, 20, 11,  9, 4, 4, 3, 2, 1}},
    {F9SF13,  deuces, {royal, 200, 25, 15, 12, 4, 3, 2, 2, 1}},
    {F9SF14,  deuces, {royal, 200, 25, 15, 11, 4, 3, 2, 2, 1}},
    {F9SF15,  deuces, {royal, 200, 25, 14, 10, 4, 4, 3, 2, 1}},
    {F9SF16,  deuces, {  800, 200, 25, 15,  9, 4, 4, 3, 2, 1}},
    {F9SF300, deuces, {royal, 200, 20, 15,  9, 4, 4, 3, 2, 1}},
    {F9SF500, deuces, {royal, 200, 20, 12,  8, 4, 4, 3, 2, 1}},
    {F189SF1, deuces, {royal, 200, 25, 16, 10, 4, 4, 3, 2, 1}},
    {F189SF2, deuces, {royal, 200, 25, 15,  9, 4, 4, 3, 2, 1}},
    {F189SF3, deuces, {royal, 200, 20, 12, 10, 4, 4, 3, 2, 1}},
    {F189SF4, deuces, {royal, 200, 20, 12,  9, 4, 4, 3, 2, 1}},
    {F189SF7, deuces, {royal, 200, 25, 15, 10, 4, 3, 2, 2, 1}},

    {F10SF0,   deucesBonus, {royal, 400, 200, 25, 80, 40, 20,  9, 4, 4, 3, 1, 1}},
    {F10SF1,   deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 13, 4, 3, 3, 1, 1}},
    {F10SF2,   deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 10, 4, 3, 3, 1, 1}},
    {F10SF3,   deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 12, 4, 3, 2, 1, 1}},
    {F10SF4,   deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 10, 4, 3, 2, 1, 1}},
    {F10SF5,   deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 11, 4, 3, 3, 1, 1}},
    {F10SF200, deucesBonus, {royal, 400, 200, 25, 80, 40, 20,  9, 4, 3, 3, 1, 1}},
    {F10SF300, deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 11, 4, 3, 2, 1, 1}},
    {F1810SF0, deucesBonus, {royal, 400, 200, 25, 80, 40, 20,  9, 4, 4, 3, 1, 1}},
    {F1810SF1, deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 13, 4, 3, 3, 1, 1}},
    {F1810SF2, deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 10, 4, 3, 3, 1, 1}},
    {F1810SF3, deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 12, 4, 3, 2, 1, 1}},
    {F1810SF4, deucesBonus, {royal, 400, 200, 25, 80, 40, 20, 10, 4, 3, 2, 1, 1}},

    {F8SF0,  jokerKings, {royal,       200, 100, 50, 20, 7, 5, 3, 2, 1, 1}},
    {F8SF1,  jokerKings, {{400, 4700}, 200, 100, 50, 20, 7, 5, 3, 2, 1, 1}},
    {F8SF2,  jokerKings, {{400, 4700}, 200, 100, 50, 18, 7, 5, 3, 2, 1, 1}},
    {F8SF3,  jokerKings, {{400, 4700}, 200, 100, 50, 17, 7, 5, 3, 2, 1, 1}},
    {F8SF4,  jokerKings, {{400, 4700}, 200, 100, 50, 15, 7, 5, 3, 2, 1, 1}},
    {F8SF5,  jokerKings, {royal,       200, 100, 50, 18, 7, 5, 3, 2, 1, 1}},
    {F8SF6,  jokerKings, {royal,       200, 100, 50, 17, 7, 5, 3, 2, 1, 1}},
    {F8SF9,  jokerKings, {royal,       200, 100, 50, 16, 7, 5, 3, 2, 1, 1}},
    {F8SF10, jokerKings, {royal,       200, 100, 50, 15, 7, 5, 3, 2, 1, 1}},
    {F8SF11, jokerKings, {royal,       200, 100, 50, 20, 6, 5, 3, 2, 1, 1}},
    {F8SF13, jokerKings, {royal,       200, 100, 50, 18, 6, 5, 3, 2, 1, 1}},
    {F8SF7,  jokerAces,  {royal,       200, 100, 50, 20, 8, 6, 3, 2, 1, 1}},
    {F8SF8,  jokerAces,  {royal,       200, 100, 50, 20, 7, 6, 3, 2, 1, 1}},
    {F8SF12, jokerAces,  {royal,       200, 100, 50, 20, 6, 6, 3, 2, 1, 1}},
    {F108SF0, jokerTwoPair, {100, {400, 4000}, 100, 100, 16, 8, 5, 4, 2, 1}},
};
// clang-format on

constexpr bool IsColourHand(HandResultType result) {
    return std::ranges::find(colourHands, result) != colourHands.end();
}

constexpr Pay ColourPay(HandResultType result, ColourPays pays) {
    switch (result) {
        case Velloran_BlackRoyalFlush:
        case Velloran_RedRoyalFlush:
            return {pays.factor, 2000};
        case Velloran_BlackStraightFlush:
        case Velloran_RedStraightFlush:
            return {pays.factor, pays.straightFlush};
        default:
            return {pays.factor, 20};
    }
}

constexpr std::size_t rowCount = [] {
    std::size_t count = 0;
    for (const Table& table : tables) count += table.order.size();
    return count;
}();

struct Catalogue {
    struct Range {
        std::size_t first = 0;
        std::size_t size = 0;
    };
    std::array<PaytableValue, rowCount> rows;
    std::array<Range, gameFamilyCount> ranges;
};

constexpr Catalogue catalogue = [] {
    Catalogue result{};
    PaytableValue* row = result.rows.data();
    for (const Table& table : tables) {
        PaytableValue* const first = row;
        const Pay* pay = table.pays;
        for (const HandResultType eval : table.order) {
            if (NaturalOf(eval) != eval) {
                *row = *std::ranges::find(first, row, NaturalOf(eval), &PaytableValue::eval);
                row->eval = eval;
            } else {
                const auto [factor, top] = IsColourHand(eval) ? ColourPay(eval, table.colours) : *pay++;
                *row = {eval, factor, top};
            }
            ++row;
        }
        const bool allPaysUsed = pay[-1].factor != 0 && (pay == std::end(table.pays) || pay->factor == 0);
        if (!allPaysUsed) throw "a pay table with more or fewer pays than rows";

        Catalogue::Range& range = result.ranges[static_cast<std::size_t>(table.family)];
        if (range.size != 0) throw "a pay scale with two tables";
        range = {static_cast<std::size_t>(first - result.rows.data()), table.order.size()};
    }
    return result;
}();

// The credits that a hand must add to its maximum bet before a row of this kind counts.
constexpr int BonusBet(HandResultType result) {
    return IsColourHand(result) ? 5 : NaturalOf(result) != result ? 1 : 0;
}

}  // namespace

std::span<const PaytableValue> GetPaytable(GameFamily family) {
    const auto value = static_cast<std::size_t>(family);
    if (value >= catalogue.ranges.size()) return {};
    const auto [first, size] = catalogue.ranges[value];
    return std::span(catalogue.rows).subspan(first, size);
}

int GetHighestStake(GameFamily family) {
    int bonusBet = 0;
    for (const PaytableValue& row : GetPaytable(family)) bonusBet = std::max(bonusBet, BonusBet(row.eval));
    return 5 + bonusBet;
}

}  // namespace casino::poker
