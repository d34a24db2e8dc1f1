// The house's own advert beside a game, which invites guests to join. Where the game takes the whole width,
// it shows only while a panel tells them of training or pay tables.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace casino {

class HouseBannerController : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void OnClicked();

    engine::Ref<engine::Button> houseAd;
};

}  // namespace casino
