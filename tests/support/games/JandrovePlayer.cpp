#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/changedcard/jandrove/JandroveBonusFeature.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// Keeps every flip.
class JandrovePlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("Qs Qh 4c 9d 5s"); }
    bool IsFeatureSeen() override { return JandroveBonusFeature::instance->FlipFeatureActive(); }

    // The card that a flip has replaced lies under the pack.
    HoldWorth::Hold ChooseHold() override {
        if (!IsFeatureSeen()) return PokerPlayer::ChooseHold();
        const int gone = DealingSystem::instance->GetHand(0).GetActivePack().Cards.back().ToEval();
        return Worth().Best(DealtCards(), {gone, true}).hold;
    }

    // Of equal flips the one furthest right is made, and each card is as likely to lie there as the others.
    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const HoldWorth& worth = Worth();
        Chances pays;
        for (const HandResultType result : worth.Results())
            pays[result] = Table().CalculateWinnings(result, 5);
        const JandroveJudge judge{[&](const auto& cards) { return worth.ResultOf(cards); },
                                  [&](HandResultType result) { return static_cast<int>(pays[result]); }};
        return ReturnOf(worth.Average([&](const HoldWorth::Deal& deal) {
            JandroveBonusHand::Cards dealt;
            std::ranges::copy(deal.cards, dealt.begin());
            const std::vector<JandroveBonusHand> flips = BestFlips(dealt, judge);
            double sum = 0;
            int count = 0;
            for (size_t index = 0; index < flips.size(); ++index) {
                const JandroveBonusHand& flip = flips[index];
                if (index + 1 < flips.size() && flips[index + 1].flipCard == flip.flipCard) continue;
                ++count;
                sum += flip.eval == deal.result
                           ? worth.Best(dealt).worth
                           : worth.Best(*flip.AppliedTo(dealt), {dealt[flip.flipCard], true}).worth;
            }
            return count > 0 ? sum / count : worth.Best(dealt).worth;
        }));
    }
};

REGISTER_PLAYER(JandrovePlayer, Game::Jandrove);

}  // namespace
}  // namespace casino::poker
