#include "poker/framework/menu/GameMenuTab.h"

#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/kit/BusListener.h"

namespace casino {

REGISTER_COMPONENT(GameMenuTab);

namespace {

// A line game counts grids.
std::string TabText(int hands) {
    const int lines = poker::BettingSystem::instance->GetMaximumLinesPerHand();
    if (lines == 0) return fmt::format("{} {}", hands, hands == 1 ? "HAND" : "HANDS");
    return hands == 1 ? fmt::format("{} LINES", lines) : fmt::format("{} x {} LINES", hands, lines);
}

}  // namespace

void GameMenuTab::Initialise(int index, int hands, const std::vector<GameType>& types,
                             const engine::SceneObject& pageTemplate) {
    iIndex = index;
    Object().name = fmt::format("Tab{}H", hands);
    Object().Need("Text").Need<engine::Label>().SetText(TabText(hands));
    Object().SetActive(true);

    page = pageTemplate.Copy();
    page->name = fmt::format("Page{}H", hands);
    engine::SceneObject& buttonTemplate = *page->Children().front();
    for (const GameType type : types) {
        auto& button = buttonTemplate.Copy().Need<GameMenuButton>();
        button.Initialise(hands, type, index, static_cast<int>(buttonsGame.size()));
        button.Object().SetActive(true);
        buttonsGame.emplace_back(button);
    }
    buttonTemplate.Destroy();
}

void GameMenuTab::Show(bool isChosen) const {
    Need<CoreButtonState>().SetState(isChosen ? 0 : 1);
    page->SetActive(isChosen);
}

void GameMenuTab::OnEnable() {
    Listen(Need<CoreButtonState>().OnClick,
           [this] { poker::Send<poker::Message::GameMenuTabButtonClicked>(*this); });
}

}  // namespace casino
