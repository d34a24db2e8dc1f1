// One row of the consent panel: a kind of sharing, with a button to accept it and one to reject it. The
// present choice is the button that cannot be pressed, and bears a mark.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace casino {

class GDPROption : public engine::Component {
public:
    // With the values that are stored.
    enum class Consent : uint8_t { Unset, Rejected, Accepted };
    enum class OptionType : uint8_t { PersonalisedAds, Analytics };

    // The player has pressed a button: whether consent was given.
    engine::Event<bool> OnChosen;

    OptionType option = OptionType::PersonalisedAds;

    // Tells nobody.
    void UpdateState(Consent consent);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    void Choose(bool isGiven);

    engine::Ref<engine::Button> acceptBtn, rejectBtn;
    engine::Ref<engine::SceneObject> acceptedMark, rejectedMark;
};

}  // namespace casino
