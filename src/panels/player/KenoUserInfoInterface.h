// The player at a glance in a keno game. A guest sees none of it, and during a draw its button does nothing.
#pragma once

#include "panels/UserInfoInterface.h"

namespace casino {

class KenoUserInfoInterface : public UserInfoInterface {
public:
    void ShowUserDetails(bool reveal) override;

protected:
    void OnEnable() override;
    void PlayersClubClicked() override;
};

}  // namespace casino
