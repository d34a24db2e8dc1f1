#include "poker/games/multipliers/zillane/ZillaneMultiplier.h"

#include <algorithm>

#include "poker/cards/EvaluationCode.h"
#include "poker/paytables/ByFamily.h"

namespace casino::poker {

namespace {

ZillaneAnimal GetRandomStartAnimal(engine::Random& random) {
    return static_cast<ZillaneAnimal>(random.Range(0, static_cast<int>(ZillaneAnimal::goldenPig)));
}

}  // namespace

ZillaneMeters ZillaneMeters::Fresh(int hands, engine::Random& random) {
    return {{hands, hands}, {GetRandomStartAnimal(random), GetRandomStartAnimal(random)}};
}

void ZillaneMeters::Grow(int side, int amount) {
    for (const int fed : {side, 1 - side}) {
        const int taken = std::min(amount, maxMultiplier - values[fed]);
        values[fed] += taken;
        amount -= taken;
    }
    reserve += amount;
}

void ZillaneMeters::Restart(int side, int hands, bool forceBonus, engine::Random& random) {
    const bool isGolden = forceBonus || random.Range(0, 100) < 20;
    const int wanted = (isGolden ? bonusRestart : 0) + hands + reserve;
    values[side] = std::min(wanted, maxMultiplier);
    reserve = wanted - values[side];
    do animals[side] = isGolden ? ZillaneAnimal::goldenPig : GetRandomStartAnimal(random);
    while (!isGolden && animals[side] == animals[1 - side]);
}

const ZillaneMultiplier& ZillaneMultiplier::Of(GameFamily family) {
    using enum GameFamily;
    static const ByFamily<ZillaneMultiplier> multipliers{
        {{F0SF1, F0SF3, F0SF4, F0SF5, F3SF2, F3SF3, F3SF7, F4SF2, F4SF3, F4SF4, F7SF1_400800, F7SF2_400800,
          F7SF3_400800, F7SF4_400800, F2SF1, F2SF2, F2SF3, F2SF4},
         {false, {1, 2, 3, 150, 300, 400, 500, 600, 800, 1000}}},
        {{F1SF1}, {false, {1, 2, 3, 150, 340, 400, 500, 600, 800, 1000}}},
        {{F1SF2}, {false, {1, 2, 3, 150, 270, 400, 500, 600, 800, 1000}}},
        {{F9SF3}, {true, {1, 2, 3, 80, 300, 400, 500, 600, 800, 1000}}},
        {{F9SF5}, {true, {1, 2, 3, 80, 150, 400, 500, 600, 800, 1000}}},
        {{F9SF7, F10SF2, F10SF3, F10SF4}, {true, {1, 2, 3, 80, 200, 300, 500, 600, 800, 1000}}}};
    return multipliers.Of(family);
}

int ZillaneMultiplier::getDistributionRangeIndex(int multiplier) {
    constexpr std::array lowest{3, 6, 9, 12, 15, 18, 21, 27, 33};  // of every range but the first
    return static_cast<int>(std::ranges::upper_bound(lowest, multiplier) - lowest.begin());
}

std::vector<int> ZillaneMultiplier::Spread(int total, int hands) {
    std::vector<int> shares;
    for (int hand = 0; hand < hands; ++hand)
        shares.push_back(std::max(total / hands + (hand < total % hands), 1));
    return shares;
}

int ZillaneMultiplier::getAccumulationMultiplier(HandResultType result) const {
    using enum HandResultType;
    const struct {
        HandResultType result;
        int plain, wild;
    } amounts[]{{Nothing, 0, 0},    {JacksOrBetter, 7, 3}, {TwoPair, 11, 4},    {ThreeOfAKind, 12, 8},
                {Straight, 13, 11}, {Flush, 14, 12},       {FullHouse, 15, 13}, {FourOfAKind, 15, 14}};
    for (const auto& amount : amounts)
        if (amount.result == result) return areDeucesWild ? amount.wild : amount.plain;
    return 15;
}

ZillaneMultiplier::Growth ZillaneMultiplier::GrowthFor(HandResultType dealt,
                                                       std::span<const int, 5> cards) const {
    if (dealt != HandResultType::Nothing) return {getAccumulationMultiplier(dealt)};
    std::array<int, 5> ranks{};
    std::ranges::transform(cards, ranks.begin(), [](int code) { return code % ranksInSuit; });

    Growth pairs;
    int pairRank = 0;
    for (size_t slot = 0; slot < ranks.size(); ++slot) {
        pairs.resultCards[slot] = std::ranges::count(ranks, ranks[slot]) > 1;
        if (pairs.resultCards[slot]) pairRank = ranks[slot];
    }
    const auto paired = std::ranges::count(pairs.resultCards, true);
    if (paired > 2)
        pairs.amount = getAccumulationMultiplier(HandResultType::TwoPair);
    else if (pairRank >= C_J)
        pairs.amount = getAccumulationMultiplier(HandResultType::JacksOrBetter);
    else if (paired == 2 && !areDeucesWild)
        pairs.amount = pairRank >= C_6 ? 3 : 2;
    if (pairs.amount > 0) return pairs;

    const auto deuce = std::ranges::find(ranks, C_2);
    const auto high = std::ranges::find_if(ranks, [](int rank) { return rank >= C_J; });
    if (!areDeucesWild || deuce == ranks.end() || high == ranks.end()) return {};
    Growth wildPair{getAccumulationMultiplier(HandResultType::JacksOrBetter)};
    wildPair.resultCards[deuce - ranks.begin()] = wildPair.resultCards[high - ranks.begin()] = true;
    return wildPair;
}

// Never at 3, where the meters of a table with three hands begin.
bool ZillaneMultiplier::willDistribute(int multiplier, engine::Random& random) const {
    return multiplier != 3 &&
           random.Range(0, 1000) < distributionWeights[getDistributionRangeIndex(multiplier)];
}

std::optional<int> ZillaneMultiplier::DrawBurst(const ZillaneMeters& meters, engine::Random& random) const {
    const int first = meters.values[1] < meters.values[0] ? 0 : 1;
    for (const int side : {first, 1 - first})
        if (willDistribute(meters.values[side], random)) return side;
    return std::nullopt;
}

}  // namespace casino::poker
