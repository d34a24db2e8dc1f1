// Fills the three tabs and the footer of the redesigned lobby with games, and keeps the history of those
// played.
#pragma once

#include <vector>

#include "lobby/games/MotherGameItem.h"
#include "lobby/redesign/MotherFooter.h"
#include "lobby/redesign/MotherGameSearch.h"

namespace casino {

class MotherRedesignGameSetup : public engine::Component {
public:
    static void AddGameToHistory(Game game);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

private:
    struct List {
        engine::Ref<engine::SceneObject> parent;
        std::vector<engine::Ref<MotherGameItem>> items = {};
    };

    // Builds the cards anew only when the games have changed: a press on a card ends with it.
    void Fill(List& list, const std::vector<Game>& games) const;
    void UpdateGameAvailability();
    // Who may see what, and what the search finds.
    void UpdateTabs() const;

    engine::Ref<MotherGameItem> item;  // the template
    engine::Ref<MotherGameSearch> search;
    engine::Ref<MotherFooter> footer;
    List recent, classics, all;
    List footerRecent, footerGold;
};

}  // namespace casino
