// The bar above a game on a phone: the way home, the game's name, who is playing and with how many points,
// and what the player's level offers.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino {

class MobileGameUIController : public engine::Component {
public:
    static inline engine::Ref<MobileGameUIController> instance;

    void SetGlass();
    void SetUserInfo();
    void SetTrainingModeAvailable(bool isAvailable);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    // On a crowded bar the player's name is hidden first, and then the game's.
    void OnLayout() override;

private:
    void ShowPlayerOrPractice();
    void OnPointsUpdated(int points);

    engine::Ref<engine::Button> homeBtn, signInBtn, signUpBtn, trainingBtn, paytablesBtn, nextRedeemableBtn;
    engine::Ref<engine::Label> glass;  // the name of the game
    engine::Ref<engine::Label> usernameTxt, playersClubTotalTxt, playersClubNextRewardTxt;
    engine::Ref<engine::SceneObject> userInfoGroup, goldButtonGroup, basicSilverButtonGroup, anonButtonGroup;
    engine::Ref<engine::SceneObject> player;  // the row at the right end of a bar; a side panel has none
    engine::Ref<engine::SceneObject> trainingMark;  // lit while rounds are for practice
    engine::Ref<engine::SceneObject> trainerPlace;  // taken by the trainer in practice; poker only
    engine::Ref<engine::SceneObject> goldBadge, silverBadge, basicBadge;
};

}  // namespace casino
