// One row of the consent panel: a kind of sharing, with a button to accept it and one to reject it. The
// button of the present choice cannot be pressed, and has a mark.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace casino {

class GDPROption : public engine::Component {
public:
    // These values are stored, so they must not change.
    enum class Consent : uint8_t { Unset, Rejected, Accepted };
    enum class OptionType : uint8_t { PersonalisedAds, Analytics };

    // The player has pressed a button: whether consent was given.
    engine::Event<bool> OnChosen;

    OptionType option = OptionType::PersonalisedAds;

    // Raises no event.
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
