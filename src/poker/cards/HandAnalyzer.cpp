#include "poker/cards/HandAnalyzer.h"

#include <algorithm>

#include "poker/cards/HandResults.h"

namespace casino::poker {

namespace {

using Mask = std::array<bool, 5>;

struct DealtHand {
    std::span<const Card, 5> cards;
    std::span<const bool, 5> wilds;

    bool Pairs(int first, int second) const {
        return cards[first].GetValue() == cards[second].GetValue() || wilds[second];
    }

    Mask Alike(const ResultCards& wanted) const {
        for (int anchor = 0; anchor < 5; ++anchor) {
            const int rank = cards[anchor].ToEval(true);
            if (rank < wanted.lowest || rank > wanted.highest) continue;
            Mask mask{};
            mask[anchor] = true;
            int missing = wanted.count - 1;
            for (int other = 0; other < 5 && missing > 0; ++other) {
                if (other == anchor || !Pairs(anchor, other)) continue;
                mask[other] = true;
                --missing;
            }
            if (missing == 0) return mask;
        }
        return {};
    }

    Mask TwoPairs() const {
        for (int i = 0; i < 5; ++i)
            for (int j = 0; j < 5; ++j) {
                if (j == i || !Pairs(i, j)) continue;
                for (int k = 0; k < 5; ++k)
                    for (int l = 0; l < 5; ++l) {
                        if (k == i || k == j || l == i || l == j || l == k || !Pairs(k, l)) continue;
                        Mask mask{};
                        mask[i] = mask[j] = mask[k] = mask[l] = true;
                        return mask;
                    }
            }
        return {};
    }
};

}  // namespace

std::array<bool, 5> HandAnalyzer::GetCardResultMask(std::span<const Card, 5> Cards,
                                                    std::span<const bool, 5> Wilds, HandResultType Result) {
    const HandResult* result = FindHandResult(Result);
    const ResultCards wanted = result ? result->cards : ResultCards{};
    const DealtHand hand{Cards, Wilds};
    switch (wanted.kind) {
        case ResultCards::Kind::None:
            return {};
        case ResultCards::Kind::All:
            return {true, true, true, true, true};
        case ResultCards::Kind::Alike:
            return hand.Alike(wanted);
        case ResultCards::Kind::TwoPairs:
            return hand.TwoPairs();
        case ResultCards::Kind::TwoPairsOrAlike:
            break;
    }
    const Mask pairs = hand.TwoPairs();
    return std::ranges::count(pairs, true) > 0 ? pairs : hand.Alike(wanted);
}

}  // namespace casino::poker
