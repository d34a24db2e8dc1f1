// Fills the three tabs and the footer of the redesigned lobby with games, and keeps the history of those
// played.
#pragma once

#include <array>
#include <functional>

#include "lobby/games/MotherGameItem.h"
#include "lobby/redesign/GameHistory.h"
#include "lobby/redesign/MotherFooter.h"
#include "lobby/redesign/MotherGameSearch.h"

namespace casino {

class MotherRedesignGameSetup : public engine::Component {
public:
    void AddGameToHistory(Game game);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

private:
    struct Tab {
        engine::Ref<engine::SceneObject> parent;
        std::vector<engine::Ref<MotherGameItem>> items = {};
    };

    void RestoreGameHistory();
    MotherGameItem& BuildGameItem(const GameConfig& config, engine::SceneObject& parent) const;
    // In the order of their titles.
    void Populate(Tab& tab, const std::function<bool(Game)>& belongs) const;
    // Who may see what, and what the search finds.
    void UpdateTabs() const;
    void PopulateFooter();
    void UpdateGameAvailability();

    engine::Ref<MotherGameItem> item;  // the template
    engine::Ref<MotherGameSearch> search;
    engine::Ref<MotherFooter> footer;
    Tab recent, classics, all;
    std::vector<engine::Ref<MotherGameItem>> footerItems;
    GameHistory history;
};

}  // namespace casino
