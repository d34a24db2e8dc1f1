// The house's own advert beside a game, which invites guests to join. Where the game takes the whole width,
// it shows only while a panel tells them of training or pay tables.
#pragma once

#include "engine/core/Component.h"
#include "webclient/records/UserDetailsResponse.h"

namespace engine {
class Button;
}

namespace casino {

class HouseBannerController : public engine::Component {
public:
    static inline engine::Event<UserAccessLevel> OnBannerClicked;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void OnClicked();

    engine::Ref<engine::Button> houseAd;
};

}  // namespace casino
