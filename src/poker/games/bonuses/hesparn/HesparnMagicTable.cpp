#include "poker/games/bonuses/hesparn/HesparnMagicTable.h"

#include "foundation/WeightedValuePicker.h"
#include "poker/paytables/ByFamily.h"

namespace casino::poker {

const HesparnMagicTable& HesparnMagicTable::Of(GameFamily family) {
    using enum GameFamily;
    // clang-format off
    static const ByFamily<HesparnMagicTable> tables{
        {{F0SF0}, {{812'000, 981'200, 998'310, 1'000'000}}},
        {{F1SF0}, {{832'000, 983'200, 998'490, 1'000'000}}},
        {{F2SF0}, {{892'000, 989'200, 999'030, 1'000'000}}},
        {{F3SF1}, {{884'000, 988'400, 998'960, 1'000'000}}},
        {{F4SF1}, {{898'000, 989'800, 999'080, 1'000'000}}},
        {{F9SF2}, {{804'000, 980'400, 998'240, 1'000'000}}},
    };
    // clang-format on
    return tables.Of(family);
}

std::array<int, HesparnMagicTable::mostMagicCards + 1> HesparnMagicTable::Weights() const {
    const auto [none, one, two, all] = magicCardChance;
    return {none + 1, one - none, two - one, all - two - 1};
}

int HesparnMagicTable::CheckForMagicCard() const { return DrawByWeight(Weights()); }

double HesparnMagicTable::ChanceOf(int count) const {
    return static_cast<double>(Weights().at(count)) / magicCardChance.back();
}

}  // namespace casino::poker
