#include <cmath>
#include <map>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/lorrant/LorrantRules.h"
#include "support/PokerPlayer.h"

namespace casino::poker {

namespace {

// Once the hold is known the hands draw independently, so the hits of a display are binomial.
class LorrantPlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("Js Jh 4c 8d 9h"); }

    HoldWorth::Hold ChooseHold() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::ChooseHold();
        const auto cards = DealtCards();
        return HoldWorth::BestOf(WorthsOf(cards)).hold;
    }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        return ReturnOf(Worth().Average(
            [this](const HoldWorth::Deal& deal) { return HoldWorth::BestOf(WorthsOf(deal.cards)).worth; }));
    }

    void Weigh(HoldWorth& worth) override {
        PokerPlayer::Weigh(worth);
        areDeucesWild = BettingSystem::instance->doesUseWildcards();
        hands = PlacedBet().HandsPlayed();
        pockets.clear();
        for (const auto& data : lorrant::BonusDataFor(areDeucesWild, hands)) {
            pockets.push_back({data, worth, {}});
            pockets.back().chance.SetPays([&](HandResultType result, std::span<const int> cards) {
                return lorrant::BonusResultOf(result, cards, areDeucesWild) == data.handResult ? 1.0 : 0.0;
            });
        }
    }

    // What each hold is worth to one hand, with its share of the awards.
    HoldWorth::Worths WorthsOf(HoldWorth::Cards dealt) {
        HoldWorth::Worths worths = Worth().Of(dealt);
        std::array<HoldWorth::Worths, lorrant::displayCount> chances;
        for (size_t index = 0; index < pockets.size(); ++index)
            chances[index] = pockets[index].chance.Of(dealt);
        const double plainBest = HoldWorth::BestOf(worths).worth;
        for (HoldWorth::Hold hold = 0; hold < HoldWorth::holdCount; ++hold) {
            // No award is above twice its price per hit, so most holds are ruled out without a closer look.
            double most = worths[hold];
            for (size_t index = 0; index < pockets.size(); ++index)
                most += 2 * pockets[index].data.perHit * chances[index][hold];
            if (most < plainBest) continue;
            const lorrant::Eligible eligible = lorrant::EligibleAfter(dealt, hold, areDeucesWild);
            for (size_t index = 0; index < pockets.size(); ++index)
                if (eligible[index])
                    worths[hold] += pockets[index].AverageAward(chances[index][hold], hands) / hands;
        }
        return worths;
    }

    struct Pocket {
        lorrant::LorrantHandResultData data;
        HoldWorth chance;
        std::map<double, double> awardByChance;

        double AverageAward(double ofHit, int count) {
            const auto [known, isNew] = awardByChance.try_emplace(ofHit, data.GetWinning(count));
            if (!isNew || ofHit > 0.999) return known->second;
            double ofHits = std::pow(1 - ofHit, count);
            for (int hits = 0; hits < data.topCount; ++hits) {
                known->second -= ofHits * (data.GetWinning(count) - data.GetWinning(hits));
                ofHits *= ofHit / (1 - ofHit) * (count - hits) / (hits + 1);
            }
            return known->second;
        }
    };

    std::vector<Pocket> pockets;
    bool areDeucesWild = false;
    int hands = 0;
};

REGISTER_PLAYER(LorrantPlayer, Game::Lorrant);

}  // namespace

}  // namespace casino::poker
