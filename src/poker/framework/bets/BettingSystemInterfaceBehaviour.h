// The bet buttons and their numbers. It passes presses on to the bet model, enables only the buttons that the
// credits allow, and says whether the credits cover a deal. A panel may have any of the buttons, which are
// found by their names.
#pragma once

#include <array>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/kit/ButtonGroup.h"

namespace engine {
class Label;
}

namespace casino::poker {

class BettingSystemInterfaceBehaviour : public BusListener {
public:
    static inline engine::Ref<BettingSystemInterfaceBehaviour> instance;

    // Enables the buttons that the credits allow, and says whether a deal is possible. Does nothing and
    // returns false unless a deal is awaited.
    virtual bool TestBetButtons();
    virtual void ActivateAllBetButtons() { controls.SetUsable(true); }
    virtual void DeactivateAllBetButtons() { controls.SetUsable(false); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    // The buttons of a panel that does not fit the scene's model do nothing.
    virtual bool Serves(BettingSystem::BetSystemType type) const = 0;
    virtual bool IsUsable(BetButton button, int credits) const;
    virtual void ShowBet();

    ButtonGroup controls;

private:
    bool IsConnected() const;
    void OnTestBetButtons() { Send<Message::CreditsAreInsufficient>(!TestBetButtons()); }
    void Pause() { controls.Disable(); }
    void Resume() { controls.Restore(); }

    std::array<engine::Ref<engine::Button>, betButtons.size()> buttons;  // by BetButton
    engine::Ref<engine::Label> betPerHandLabel, selectHandsLabel, selectLinesLabel;
};

}  // namespace casino::poker
