// The member in a menu: picture, name and badge, and, as far as the scene has room for them, points,
// achievements and stars.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
class Picture;
}  // namespace engine

namespace casino {

class StarRow;

class UserDetailsDisplay : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void UpdateUser();

    engine::Ref<engine::Picture> userImg, userAccessLevelImg;
    engine::Ref<engine::Label> usernameText, playersClubText, achievementsText;
    engine::Ref<StarRow> stars;
    engine::Ref<engine::Button> uploadImageBtn;
};

}  // namespace casino
