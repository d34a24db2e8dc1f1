#include <algorithm>

#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/morecards/peskovel/PeskovelDealingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class PeskovelPlayer : public PokerPlayer {
protected:
    static const std::optional<Card>& PeekCard() { return Instance<PeskovelDealingSystem>()->GetPeekCard(); }

    virtual HoldWorth::Choice BestWith(const HoldWorth& worth, HoldWorth::Cards cards, int peek) const {
        return worth.Best(cards, {.card = peek});
    }

    void ForceFeature() override { ForceDeal("Js Jh 4c 8d 9h"); }
    bool IsFeatureSeen() override { return PeekCard().has_value(); }

    HoldWorth::Hold ChooseHold() override {
        if (!PeekCard()) return PokerPlayer::ChooseHold();
        return BestWith(Worth(), DealtCards(), PeekCard()->ToEval()).hold;
    }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const HoldWorth& worth = Worth();
        return ReturnOf(
            worth.Average([&](const HoldWorth::Deal& deal) { return SumOverPeeks(worth, deal.cards) / 47; }));
    }

    virtual double SumOverPeeks(const HoldWorth& worth, HoldWorth::Cards cards) const {
        double sum = 0;
        for (int peek = 0; peek < cardsInPack; ++peek)
            if (std::ranges::count(cards, peek) == 0) sum += BestWith(worth, cards, peek).worth;
        return sum;
    }
};

class SuperPeskovelPlayer : public PeskovelPlayer {
    HoldWorth::Choice BestWith(const HoldWorth& worth, HoldWorth::Cards cards, int peek) const override {
        return std::ranges::max(worth.Best(cards, {.card = peek, .isGone = true}),
                                worth.Best(cards, {.card = peek}), {}, &HoldWorth::Choice::worth);
    }

    // The player may keep any of the six cards in view, so it does not matter which is the peek card. Over
    // all deals it is enough to weigh the sixes in which it has the highest rank, each for all six ways.
    double SumOverPeeks(const HoldWorth& worth, HoldWorth::Cards cards) const override {
        std::array<int, ranksInSuit> ofRank{};
        for (const int card : cards) ++ofRank[card % ranksInSuit];
        double sum = 0;
        for (int rank = C_A; rank >= C_2; --rank) {
            for (int peek = rank; peek < cardsInPack; peek += ranksInSuit)
                if (std::ranges::count(cards, peek) == 0)
                    sum += BestWith(worth, cards, peek).worth * 6 / (ofRank[rank] + 1);
            if (ofRank[rank] > 0) break;
        }
        return sum;
    }

    bool IsFeatureSeen() override {
        return PeekCard() || DealingSystem::instance->Object().Parent()->Need("Stage/Fire").IsActive();
    }

    int Decide() override {
        if (AwaitsChoice() && PeekCard() && FindAlive("Draw")) {
            const int peek = PeekCard()->ToEval();
            const double burned = Worth().Best(DealtCards(), {.card = peek, .isGone = true}).worth;
            if (BestWith(Worth(), DealtCards(), peek).worth > burned) Press("BurnButton");
        }
        return PokerPlayer::Decide();
    }
};

REGISTER_PLAYER(PeskovelPlayer, Game::Peskovel);
REGISTER_PLAYER(SuperPeskovelPlayer, Game::SuperPeskovel);

}  // namespace
}  // namespace casino::poker
