// Fills the three tabs and the footer of the redesigned lobby with games, and remembers which were played.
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

    // Rebuilds the cards only when the games have changed: a press on a card is lost with the card.
    void Fill(List& list, const std::vector<Game>& games) const;
    void UpdateGameAvailability();
    // Shows in each tab the games that the player may see and that match the search.
    void UpdateTabs() const;

    engine::Ref<MotherGameItem> item;  // the template
    engine::Ref<MotherGameSearch> search;
    engine::Ref<MotherFooter> footer;
    List recent, classics, all;
    List footerRecent, footerGold;
};

}  // namespace casino
