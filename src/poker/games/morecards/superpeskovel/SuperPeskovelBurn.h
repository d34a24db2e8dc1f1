// The player's choice between burning the peek card and holding it: its button, its two signs, and the fire.
#pragma once

#include <string>

#include "engine/sound/SoundMixer.h"
#include "engine/ui/Button.h"

namespace casino::poker {

class SuperPeskovelBurn : public engine::Component {
public:
    bool BurnCard() const { return burnCard; }

    // The choice starts as burn, and warns where the card would better the hand.
    void EnableBurnButton(bool peekComboFound);
    void OnBurnPressed();
    // Each ends the choice.
    void Burn();
    void Keep();
    void Hide();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void UpdateBurnDisplay();
    // Replaces the clip before it.
    void Play(const std::string& clip);

    engine::Ref<engine::Button> burnButton;
    engine::Ref<engine::SceneObject> burnGraphic, heldGraphic, warning, fire;
    std::string appearsClip, heldClip, unheldClip, burnClip, movesClip;
    engine::Voice voice;
    bool burnCard = true;
};

}  // namespace casino::poker
