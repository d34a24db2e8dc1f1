// Fills the lobby with games: all in one list, and those for gold members in an area of their own too.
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

    // What is stored on this device has changed.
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
    // Games that can be played at once come first.
    static void OrderGameList(Items& items);

    engine::Ref<MotherGameItem> item;  // the template
    engine::Ref<engine::SceneObject> gameParent, goldGameParent, noGoldGames;
    engine::Ref<engine::ScrollView> gamesScrollRect;
    std::vector<engine::Ref<engine::Picture>> gameImages, goldImages;  // a glimpse of the first in each list

    Items allGames, goldGames;
};

}  // namespace casino
