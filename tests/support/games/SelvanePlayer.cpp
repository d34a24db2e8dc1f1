#include "foundation/Instance.h"
#include "poker/features/sixcards/SixCardPays.h"
#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"
#include "poker/games/morecards/selvane/SelvaneHand.h"
#include "poker/games/morecards/selvane/SelvanePays.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// What each hold of a deal is worth with one of its cards split. Its loops run some hundred million times, so
// they keep to plain arrays.
class SplitWorth {
public:
    static constexpr int offsets = 3;  // -1 to 1
    using ByOffset = double[offsets][HoldWorth::holdCount];

    explicit SplitWorth(SixCardPays& pays) : sums(ranksInSuit * setsOfCarrier * offsets) {
        for (int carrier = 0; carrier < ranksInSuit; ++carrier) {
            int attached[offsets];
            for (int offset = 0; offset < offsets; ++offset) attached[offset] = Attached(carrier, offset);
            int six[6]{0, 0, 0, 0, carrier};
            SumFrom(0, 0, six, attached, pays);
        }
    }

    static int Attached(int carrier, int offset) {
        return AttachedCardFor(Card(carrier), offset - 1).ToEval();
    }

    // Fills in the holds that keep the carrier.
    void Of(const int* dealt, int slot, ByOffset& worths) const {
        // The carrier's suit and the spades change places.
        const int carrier = dealt[slot] % ranksInSuit, shift = dealt[slot] - carrier;
        std::pair<int, int> others[4];
        for (int from = 0, count = 0; from < cardsInHand; ++from) {
            const int card = dealt[from], suit = card - card % ranksInSuit;
            if (from != slot)
                others[count++] = {suit == shift ? card - shift : suit == 0 ? card + shift : card, from};
        }
        std::ranges::sort(others);

        int places[16]{}, sizes[16]{}, holds[16]{1 << slot};
        for (int card = 0; card < 4; ++card)
            for (int lower = 0, with = 1 << card; lower < 1 << card; ++lower, ++with) {
                sizes[with] = sizes[lower] + 1;
                places[with] = places[lower] + static_cast<int>(choose[others[card].first][sizes[with]]);
                holds[with] = holds[lower] | 1 << others[card].second;
            }
        const int* ofCarrier = &sums[carrier * setsOfCarrier * offsets];
        constexpr double draws[]{178365, 16215, 1081, 47, 1};  // of 47 cards, by how many others are held
        for (int offset = 0; offset < offsets; ++offset) {
            int paid[16];
            for (int kept = 0; kept < 16; ++kept)
                paid[kept] = ofCarrier[(firstOfSize[sizes[kept]] + places[kept]) * offsets + offset];
            // A card thrown away cannot be drawn.
            for (int card = 1; card < 16; card *= 2)
                for (int kept = 0; kept < 16; ++kept)
                    if (!(kept & card)) paid[kept] -= paid[kept | card];
            for (int kept = 0; kept < 16; ++kept)
                worths[offset][holds[kept]] = paid[kept] / draws[sizes[kept]];
        }
    }

private:
    // The sets of up to four of 52 cards, by size and then as Choose.h numbers them.
    static constexpr int firstOfSize[]{0, 1, 53, 1379, 23479}, setsOfCarrier = 294204;

    // Chooses the cards beside the carrier, rising, and adds what they pay to each of their subsets.
    void SumFrom(int count, int lowest, int (&six)[6], const int* attached, SixCardPays& pays) {
        if (count < 4) {
            for (int card = lowest; card < cardsInPack; ++card) {
                if (card == six[4]) continue;
                six[count] = card;
                for (int lower = 0, with = 1 << count; lower < 1 << count; ++lower, ++with) {
                    sizeOf[with] = sizeOf[lower] + 1;
                    placeOf[with] = placeOf[lower] + static_cast<int>(choose[card][sizeOf[with]]);
                }
                SumFrom(count + 1, card + 1, six, attached, pays);
            }
            return;
        }
        int* ofCarrier = &sums[six[4] * setsOfCarrier * offsets];
        for (int offset = 0; offset < offsets; ++offset) {
            six[5] = attached[offset];
            const int pay = pays.Of(six);
            for (int subset = 0; pay > 0 && subset < 16; ++subset)
                ofCarrier[(firstOfSize[sizeOf[subset]] + placeOf[subset]) * offsets + offset] += pay;
        }
    }

    // By the carrier, a spade; by a set of other cards; by the offset: the pays of all final hands with them.
    std::vector<int> sums;
    int sizeOf[16]{}, placeOf[16]{};  // of the subsets of the cards chosen so far
};

class SelvanePlayer : public PokerPlayer {
    using Worths = HoldWorth::Worths;

    struct DealWorths {
        SplitWorth::ByOffset splitOnDeal[cardsInHand];
        Worths unsplit;  // on average over the hands, of which all but one may split on the draw
    };

    static bool IsBonusOn() { return BettingSystem::instance->EveryHandHasBonus(); }

    // Five aces.
    void ForceFeature() override {
        Force(Win::Good);
        Instance<SelvaneDealingSystem>()->forcedSplit.Force({});
    }

    void Weigh(HoldWorth& worth) override {
        PokerPlayer::Weigh(worth);
        if (!IsBonusOn() || std::exchange(weighedFamily, Table().family) == Table().family) return;
        SixCardPays pays;
        splitWorth.emplace(pays);
        int attached[cardsInPack][SplitWorth::offsets];
        for (int card = 0; card < cardsInPack; ++card)
            for (int offset = 0; offset < SplitWorth::offsets; ++offset)
                attached[card][offset] = SplitWorth::Attached(card, offset);
        everySplit = worth;
        everySplit->SetPays([&](HandResultType, std::span<const int> five) {
            int six[6];
            std::ranges::copy(five, six);
            double sum = 0;
            for (const int carrier : five)
                for (const int card : attached[carrier]) {
                    six[5] = card;
                    sum += pays.Of(six);
                }
            return sum / SplitWorth::offsets;
        });
    }

    // A drawn card is the hidden one once in 47 times. What the drawn cards would gain by splitting is what
    // all five would, less the held ones.
    DealWorths WorthsOf(const HoldWorth& worth, HoldWorth::Cards dealt, int hands) const {
        DealWorths worths;
        worths.unsplit = worth.Of(dealt);
        Worths all = everySplit->Of(dealt);
        double *plain = worths.unsplit.data(), *gains = all.data();
        for (int slot = 0; slot < cardsInHand; ++slot) {
            SplitWorth::ByOffset& split = worths.splitOnDeal[slot];
            splitWorth->Of(dealt.data(), slot, split);
            for (unsigned hold = 0; hold < HoldWorth::holdCount; ++hold) {
                if (!(hold >> slot & 1)) split[0][hold] = split[1][hold] = split[2][hold] = plain[hold];
                gains[hold] -= (split[0][hold] + split[1][hold] + split[2][hold]) / SplitWorth::offsets;
            }
        }
        for (unsigned hold = 0; hold < HoldWorth::holdCount; ++hold)
            plain[hold] += gains[hold] / 47 * (hands - 1) / hands;
        return worths;
    }

    static HoldWorth::Hold BestHold(const double* worths) {
        HoldWorth::Hold best = 0;
        for (HoldWorth::Hold hold = 1; hold < HoldWorth::holdCount; ++hold)
            if (worths[hold] > worths[best]) best = hold;
        return best;
    }

    HoldWorth::Hold ChooseHold() override {
        if (!IsBonusOn()) return PokerPlayer::ChooseHold();
        const DealWorths worths = WorthsOf(Worth(), DealtCards(), PlacedBet().HandsPlayed());
        const auto& split = Instance<SelvaneDealingSystem>()->GetSplitOnDeal();
        return BestHold(split ? worths.splitOnDeal[split->slot][split->offset + 1] : worths.unsplit.data());
    }

    double WorkOutReturn() override {
        if (!IsBonusOn()) return PokerPlayer::WorkOutReturn();
        const HoldWorth& worth = Worth();
        const double chance = SelvanePaytableData::Of(Table().family).Chance();
        const int hands = PlacedBet().HandsPlayed();
        return ReturnOf(worth.Average([&](const HoldWorth::Deal& deal) {
            const DealWorths worths = WorthsOf(worth, deal.cards, hands);
            double split = 0;
            for (const SplitWorth::ByOffset& ofSlot : worths.splitOnDeal)
                for (const double* ofOffset : ofSlot) split += ofOffset[BestHold(ofOffset)];
            return chance * split / (cardsInHand * SplitWorth::offsets) +
                   (1 - chance) * HoldWorth::BestOf(worths.unsplit).worth;
        }));
    }

    // They take a second to make and depend on the table alone, so a test's players share them.
    static inline std::optional<GameFamily> weighedFamily;
    static inline std::optional<SplitWorth> splitWorth;
    static inline std::optional<HoldWorth> everySplit;  // a final hand's pays with each card split, added up
};

REGISTER_PLAYER(SelvanePlayer, Game::Selvane);

}  // namespace
}  // namespace casino::poker
