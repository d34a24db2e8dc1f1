// The player's figures on the "My score" panel: those of the bar above a game, with stars and achievements.
#pragma once

#include "panels/UserInfoInterface.h"

namespace casino {

class StarRow;

class MobileStats : public UserInfoInterface {
public:
    void SetUserDetails() override;
    void ClearUserDetails() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::Label> achievementsText;
    engine::Ref<StarRow> stars;
};

}  // namespace casino
