// Pastrel Wheel's bet. The wheel's credits do not grow with the number of hands, so the bonus can be bet only
// on all of them.
#include "engine/ui/Label.h"
#include "foundation/Instance.h"
#include "poker/features/manyhands/KM100_BettingSystemInterface.h"
#include "poker/framework/bets/ComplexBetHandBettingSystem.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "poker/games/pastrel/pastrel/PSLHandBettingSystem.h"

namespace casino::poker {

class PSLWheelBetSystem_New : public ComplexBetHandBettingSystem {
public:
    BetLadder Ladder() const override {
        BetLadder ladder = ComplexBetHandBettingSystem::Ladder();
        ladder.selectHandsRestarts = true;
        return ladder;
    }
    void Press(BetButton button) override {
        handsBefore = GetHandsBet();
        lastButton = button;
        ComplexBetHandBettingSystem::Press(button);
    }
    bool IsFromBetMax() const { return lastButton == BetButton::BetMax; }

protected:
    void PlaySoundForBet(BetButton) override {
        if (IsMaxBet())
            PlayMaxBetSound();
        else if (GetHandsBet() != handsBefore)
            PSLAudioManager::PlaySelectHands(GetHandsBet());
        else
            PSLAudioManager::PlayBetPerHand(GetBetPerHand());
    }

private:
    int handsBefore = 0;
    BetButton lastButton = BetButton::BetOne;
};

// Pastrel's multiply bet, placed in one step. It buys no bonus card here, so no scene has it.
class PSLWheelBetSystem : public PSLHandBettingSystem {
protected:
    Bet NextBet(BetButton button, const Bet& from) const override {
        Bet next = PSLHandBettingSystem::NextBet(button, from);
        for (HandBet& hand : next.hands)
            if (hand.side > 0) hand.side = Ladder().sideMaximum;
        return next;
    }
};

// The bet panel, where the bet of a hand reads 5 at the bonus step, and 10 after BET MAX.
class PSLWheelBetPanel : public KM100_BettingSystemInterface {
protected:
    void ShowBet() override {
        KM100_BettingSystemInterface::ShowBet();
        const auto* model = Instance<PSLWheelBetSystem_New>();
        if (model && model->IsFromBetMax()) return;
        const int coins = BettingSystem::instance->GetCurrentBetWithoutBonus(0);
        Object().Need("BetOne/Number").Need<engine::Label>().SetText(std::to_string(coins));
    }
};

REGISTER_COMPONENT(PSLWheelBetSystem_New);
REGISTER_COMPONENT(PSLWheelBetSystem);
REGISTER_COMPONENT(PSLWheelBetPanel);

}  // namespace casino::poker
