// The club's page of the ways to earn points, each with the button that leads there.
#pragma once

#include "lobby/club/DataHandler.h"

namespace casino {

class EarnPointsInterface : public DataHandler {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void SetData(const ClubData& data) override;

private:
    // One card of the page, with the parts of the prefab club/way.
    using Way = engine::Ref<engine::SceneObject>;

    static engine::Button& ButtonOf(const Way& way);
    static void Show(const Way& way, const std::string& reward, bool isDone = false);

    Way playGames, referFriend, friendsPlay, uploadPhoto, leaveReview, watchAd;
    std::string playGamesInKeno;  // the info text of `playGames` in keno
};

}  // namespace casino
