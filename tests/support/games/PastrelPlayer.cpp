#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/pastrel/doublepsl/DPSLDealingSystem.h"
#include "poker/games/pastrel/psl100/PSL100DealingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class PastrelPlayer : public PokerPlayer {
public:
    void ForceFeature() override {
        ForceDeal("Js Jh Jd 4c 9h");
        Send<PublicMessage::PSLPickMultiplier>(3);
    }
    double WorkOutReturn() override {
        if (MultiplyBet() == 0) return PokerPlayer::WorkOutReturn();
        const HoldWorth& worth = Worth();
        return ReturnOf(worth.Average([&](const HoldWorth::Deal& deal) {
            return worth.Best(deal.cards).worth * AverageMultiplier(deal.result);
        }));
    }

protected:
    static int MultiplyBet() { return PlacedBet().hands.front().side; }
    virtual double AverageMultiplier(HandResultType /*dealt*/) const { return pastrelLadder.Average(); }
};

class Pastrel100Player : public PastrelPlayer {
    double AverageMultiplier(HandResultType dealt) const override {
        return PSL100DealingSystem::LadderFor(dealt, Table().GetGameType()).Average();
    }
};

class DoublePastrelPlayer : public PastrelPlayer {
    void ForceFeature() override {
        PastrelPlayer::ForceFeature();
        Send<PublicMessage::DPSLPickMultiplier>(5);
    }
    // Two bonus cards add up, and one alone counts as it is.
    double AverageMultiplier(HandResultType dealt) const override {
        const double one = doublePastrelLadder.Average(), none = doublePastrelLadder.ChanceOfNone();
        if (MultiplyBet() == 1) return one;
        if (EvalManagerBehaviour::instance->IsUnbeatable(dealt))
            return (1 - none) * DPSLDealingSystem::royalMultiplier + none * one;
        return 2 * (one - none) + none * none;
    }
};

REGISTER_PLAYER(PastrelPlayer, Game::PSL3510, Game::PSL25);
REGISTER_PLAYER(Pastrel100Player, Game::PSL100);
REGISTER_PLAYER(DoublePastrelPlayer, Game::DoublePSL);

}  // namespace
}  // namespace casino::poker
