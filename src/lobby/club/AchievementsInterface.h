// The club's page of achievements: as many as it has places for.
#pragma once

#include "lobby/club/AchievementHandler.h"
#include "lobby/club/DataHandler.h"

namespace casino {

class AchievementsInterface : public DataHandler {
protected:
    void Describe(engine::Fields& fields) override;
    void SetData(const ClubData& data) override;

private:
    std::vector<engine::Ref<AchievementHandler>> achievementHandlers;
    engine::Ref<engine::SceneObject> nothingYet;
};

}  // namespace casino
