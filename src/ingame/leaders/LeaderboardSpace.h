// One place on the leaderboard: a leader's picture, name and score.
#pragma once

#include "engine/core/Component.h"
#include "webclient/records/GameRecords.h"

namespace engine {
class Label;
}

namespace casino {

class WebPicture;

class LeaderboardSpace : public engine::Component {
public:
    void SetUserDetails(const LeaderboardEntry& leader);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::Label> usernameText, pointsText;
    engine::Ref<WebPicture> userImage;
    engine::Ref<engine::SceneObject> ownMark;  // on the player's own place
};

}  // namespace casino
