#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class YarrowenPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        const HoldWorth dealt(Table().GetValues(PaytableType::Deal), Table().GetGameType());
        const int stake = PlacedBet().hands.front().side;
        return PokerPlayer::WorkOutReturn() + ReturnOf(dealt.Average([&](const HoldWorth::Deal& deal) {
                   return Table().CalculateWinnings(deal.result, stake, PaytableType::Deal);
               }));
    }
};

REGISTER_PLAYER(YarrowenPlayer, Game::Yarrowen);

}  // namespace
}  // namespace casino::poker
