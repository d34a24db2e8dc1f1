// Fills the lobby with games: all of them in one list, those for gold members in an area of their own as
// well.
#pragma once

#include "engine/core/Component.h"
#include "lobby/games/MotherGameItem.h"

namespace engine {
class ScrollView;
}

namespace casino {

class MotherGameSetup : public engine::Component {
public:
    static inline engine::Ref<MotherGameSetup> instance;

    // What lies on this device has changed.
    void ForceCheckGameCache();
    void ResetGameParent();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    using Items = std::vector<engine::Ref<MotherGameItem>>;

    Items BuildGameItems(engine::SceneObject& parent) const;
    void ShowGlimpseOfGames() const;
    void UpdateGames();
    void PopulateGoldGames();
    // What can be played at once comes first.
    static void OrderGameList(Items& items);

    engine::Ref<MotherGameItem> item;  // the template
    engine::Ref<engine::SceneObject> gameParent, goldGameParent, noGoldGames;
    engine::Ref<engine::ScrollView> gamesScrollRect;
    std::vector<engine::Ref<engine::Picture>> gameImages, goldImages;  // a glimpse of the first in each list

    Items allGames, goldGames;
};

}  // namespace casino
