// The card picker's buttons that force the next bonus card. Opening the picker takes the choice back.
#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "foundation/widgets/ButtonText.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/pastrel/pslwheel/PSLWheelDealer.h"

namespace casino::poker {

class PSLWheelPick : public BusListener {
protected:
    void Describe(engine::Fields& fields) override {
        fields("multiplierButtons", multiGaffButtons)("wheelButtons", wheelGaffButtons)("choice", choice);
    }

    void OnEnable() override {
        for (size_t index = 0; index < multiGaffButtons.size(); ++index)
            Offer(*multiGaffButtons[index], {.Multiplier = PSLWheelBonusLogic::multipliers.at(index)});
        for (size_t index = 0; index < wheelGaffButtons.size(); ++index)
            Offer(*wheelGaffButtons[index], {.WheelWin = PSLWheelBonusLogic::wheelWins.at(index)});
        Listen(On<Message::OpenPickScreen>(), [this](float) {
            Instance<PSLWheelDealer>()->forcedAward.Clear();
            choice->SetText("");
        });
    }

private:
    void Offer(engine::Button& button, PSLWheelBonusLogic::Award award) {
        const std::string text =
            award.WheelWin > 0 ? CreditsText(award.WheelWin) : fmt::format("{}X", award.Multiplier);
        SetButtonText(button, text);
        Listen(button.OnClick, [this, award, text] {
            AudioManagerBehaviour::PlayButtonClick();
            Instance<PSLWheelDealer>()->forcedAward.Force(award);
            choice->SetText("Bonus card: " + text);
        });
    }

    std::vector<engine::Ref<engine::Button>> multiGaffButtons, wheelGaffButtons;  // rising
    engine::Ref<engine::Label> choice;
};

REGISTER_COMPONENT(PSLWheelPick);

}  // namespace casino::poker
