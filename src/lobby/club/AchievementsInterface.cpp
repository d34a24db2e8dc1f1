#include "lobby/club/AchievementsInterface.h"

#include "engine/core/Fields.h"

namespace casino {

REGISTER_COMPONENT(AchievementsInterface);

void AchievementsInterface::Describe(engine::Fields& fields) {
    fields("achievementHandlers", achievementHandlers)("nothingYet", nothingYet);
}

void AchievementsInterface::SetData(const ClubData& data) {
    size_t used = 0;
    for (const AchievementItem& item : data.achievementData.items)
        if (item.Id() && used < achievementHandlers.size())
            achievementHandlers[used++]->SetData(item, data.unlockData.TimesEarned(*item.Id()));
    for (size_t index = 0; index < achievementHandlers.size(); ++index)
        achievementHandlers[index]->Object().SetActive(index < used);
    nothingYet->SetActive(used == 0 && !PlayersClubManager::IsExpected());
}

}  // namespace casino
