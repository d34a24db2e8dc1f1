#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/pastrel/pslwheel/PSLWheelDealer.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class PSLWheelPlayer : public PokerPlayer {
    // The wheel has the bonus card's whole show, and its own.
    void ForceFeature() override {
        ForceDeal("Js Jh Jd 4c 9h");
        Instance<PSLWheelDealer>()->forcedAward.Force({.WheelWin = 700});
    }

    double WorkOutReturn() override {
        const double plain = PokerPlayer::WorkOutReturn();
        if (!BettingSystem::instance->EveryHandHasBonus()) return plain;
        const PSLWheelBonusLogic::Odds odds = PSLWheelBonusLogic::For(Table()).GetOdds();
        return plain * (1 + odds.multiplierChance * (odds.averageMultiplier - 1)) +
               odds.wheelChance * odds.averageWheelWin / PlacedBet().Total();
    }
};

REGISTER_PLAYER(PSLWheelPlayer, Game::PSLWheel);

}  // namespace
}  // namespace casino::poker
