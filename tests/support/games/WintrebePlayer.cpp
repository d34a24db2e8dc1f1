#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/changedcard/wintrebe/WintrebeCustomPaytable.h"
#include "poker/games/changedcard/wintrebe/WintrebeDealingSystem.h"
#include "poker/games/changedcard/wintrebe/WintrebePickScreen.h"
#include "poker/games/changedcard/wintrebe/WintrebeTables.h"
#include "poker/paytables/CardSets.h"
#include "poker/paytables/PaytableValues.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// Keeps the fifth card that it is given: there is no better one.
class WintrebePlayer : public PokerPlayer {
    void ForceFeature() override { Instance<WintrebePickScreen>()->WintrebePicked.Force(true); }
    bool IsFeatureSeen() override { return Instance<WintrebeDealingSystem>()->IsTriggered(); }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const WintrebeCustomPaytable& table = *WintrebeCustomPaytable::Active();
        const double rate = 1.0 * table.BonusTrigger() / WintrebeTable::bonusMaximum;
        return ReturnOf(rate * WorthOfBestOfThree(table) + (1 - rate) * Worth().Average());
    }

    // The three are compared as the trainer sees them, without the top awards.
    double WorthOfBestOfThree(const WintrebeCustomPaytable& table) {
        const HoldWorth plain(GetPaytable(table.family), table.GetGameType());
        const HoldWorth& full = Worth();
        struct Equals {
            double chance = 0, worth = 0;
        };
        std::map<int64_t, Equals> rising;
        for (const CardSets::Kind& kind : CardSets::Of(cardsInPack, HoldWorth::Suits::Alike).kinds[4]) {
            const auto four = CardSets::CardsOf(kind.example);
            const auto cards = table.GetDealCardsWithPicked(std::span(four).first(4));
            const double chance = 1.0 * kind.count / choose[cardsInPack][4];
            Equals& equals = rising[std::llround(plain.Best(cards).worth * 1e7)];
            equals.chance += chance;
            equals.worth += chance * full.Best(cards).worth;
        }
        double below = 0, sum = 0;
        for (const auto& [rank, equals] : rising) {
            sum += (std::pow(below + equals.chance, 3) - std::pow(below, 3)) * equals.worth / equals.chance;
            below += equals.chance;
        }
        return sum;
    }
};

REGISTER_PLAYER(WintrebePlayer, Game::Wintrebe);

}  // namespace
}  // namespace casino::poker
