// The lobby's buttons to the product's pages in the social networks.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace casino {

class SocialMotherInterface : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::Button> facebookButton, twitterButton;
};

}  // namespace casino
