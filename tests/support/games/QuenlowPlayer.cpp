#include "engine/play/Driver.h"
#include "poker/games/bonuses/quenlow/QL_Bets.h"
#include "poker/games/bonuses/quenlow/QL_DealingSystem.h"
#include "poker/paytables/PaytableValues.h"
#include "support/PokerPlayer.h"
#include "support/games/FreshDraw.h"

namespace casino::poker {
namespace {

class QuenlowPlayer : public PokerPlayer {
    // From 1 to 3.
    void ChooseLevel(int level) override {
        const BetLadder ladder = BettingSystem::instance->Ladder();
        if (level < 1 || level > std::ssize(ladder.fixedBonuses))
            throw engine::DriverFailure("this game has no such level");
        Bet bet = ladder.BetMax();
        bet.fixedBonus = ladder.fixedBonuses[level - 1];
        BettingSystem::instance->SetBet(bet);
    }

    void ForceFeature() override { ForceDeal("Ac Ad Ah 2s 2c"); }

    std::vector<Stake> LowerStakes() override {
        return {{.paytable = "F0SF0", .level = 1}, {.paytable = "F0SF0", .level = 2}};
    }

    double WorkOutReturn() override {
        const Paytable& pays =
            DealingSystem::instance->Need<QL_DealingSystem>().GetBonusPaytable(Table().GetGameType());
        const HoldWorth mini(pays.GetValues(), pays.GetGameType());
        const int trigger = AreDeucesWild(pays.GetGameType()) ? C_2 : C_A;
        double ofMiniHand = 0;
        std::vector<int> kept;
        for (const int deals : {778'320, 103'776, 4'512, 48}) {  // with one to four cards of a rank
            kept.push_back(trigger + 13 * static_cast<int>(kept.size()));
            ofMiniHand +=
                deals / 2'598'960. * AverageFreshDraw(mini, kept, [&](HandResultType result) {
                    return result == HandResultType::Nothing ? 0 : pays.CalculateWinnings(result, 5);
                });
        }
        return PokerPlayer::WorkOutReturn() +
               4 * QL_BettingSystem::LevelsBought() * ofMiniHand / PlacedBet().Total();
    }
};

REGISTER_PLAYER(QuenlowPlayer, Game::Quenlow);

}  // namespace
}  // namespace casino::poker
