// The foot of the redesigned lobby: an invitation to gold for a basic member, the games played last for a
// silver one, the gold games for a gold one. With nothing to show it leaves its room to the lists.
#pragma once

#include "engine/core/Component.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class MotherFooter : public engine::Component {
public:
    static constexpr size_t maxRecentGames = 3;

    engine::Ref<engine::SceneObject> goldGamesParent, recentlyPlayedParent;

    // To be called after the games have been put into the two parents.
    void SetUserAccessLevel(UserAccessLevel level) const;

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::SceneObject> footerPanel, basicPanel, silverPanel, goldPanel, above;
};

}  // namespace casino
