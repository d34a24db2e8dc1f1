// The roles of Lorrant's table. Only its scenes name them.
#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"
#include "poker/features/manyhands/KM100_DealingSystem.h"
#include "poker/features/manyhands/KM100_Hand.h"
#include "poker/features/manyhands/KM100_HandBettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/lorrant/LorrantRules.h"

namespace casino::poker {

// The bonus exists only on all hands: from the maximum, the bet per hand goes straight to the full bet.
class LorrantBettingSystem : public KM100_HandBettingSystem {
public:
    BetLadder Ladder() const override {
        BetLadder ladder = KM100_HandBettingSystem::Ladder();
        ladder.selectHandsRestarts = true;
        return ladder;
    }

protected:
    Bet NextBet(BetButton button, const Bet& from) const override {
        const bool addsBonus = button == BetButton::BetOne && from.hands.front().Total() == MaximumBetPerHand;
        return Ladder().Step(addsBonus ? BetButton::BetMax : button, from);
    }

    void PlaySoundForBet(BetButton button) override {
        if (button == BetButton::SelectHands || button == BetButton::SelectTenHands)
            KM100_AudioManagerBehaviour::PlaySelectHands(button == BetButton::SelectHands ? 1
                                                                                          : GetHandsBet());
        else
            KM100_HandBettingSystem::PlaySoundForBet(IsMaxBet() ? BetButton::BetMax : button);
    }

    void PlayMaxBetSound() override {
        KM100_HandBettingSystem::PlayMaxBetSound();
        AudioManagerBehaviour::instance->PlayClip("lorrant-rack");
    }
};
REGISTER_COMPONENT(LorrantBettingSystem);

// The dealer carries on while the game is paused, and deals card by card even in turbo.
class LorrantDealingSystem : public KM100_DealingSystem {
protected:
    bool MayStep() const override { return true; }

    float GetTimePerCard() const override {
        return IsDealing() ? std::max(KM100_DealingSystem::GetTimePerCard(), 0.05f)
                           : KM100_DealingSystem::GetTimePerCard();
    }
};
REGISTER_COMPONENT(LorrantDealingSystem);

class LorrantHand : public KM100_Hand {
public:
    void ReceiveEvaluation(HandResultType result) override {
        KM100_Hand::ReceiveEvaluation(result);
        if (GameStateManagerBehaviour::GetState() == GameStateType::Drawing)
            Send<PublicMessage::LorrantHandResult>(
                lorrant::BonusResultOf(result, GetCodes(), AreDeucesWild()));
    }
};
REGISTER_COMPONENT(LorrantHand);

}  // namespace casino::poker
