#include "lobby/redesign/MotherRedesignGameSetup.h"

#include <ranges>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/catalogue/Catalogue.h"
#include "lobby/Mother.h"
#include "panels/dialogs/SettingsInterface.h"
#include "services/loading/Loader.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(MotherRedesignGameSetup);

namespace {

constexpr const char* historyKey = "gamehistory";

constexpr Game classicGames[] = {Game::SorrelinDraw, Game::WendaroDraw, Game::TamberloDraw,
                                 Game::Ostrevan,     Game::DoublePSL,   Game::Obrelle,
                                 Game::Lorrant,      Game::Udrassin,    Game::Jorvask};

}  // namespace

void MotherRedesignGameSetup::Describe(engine::Fields& fields) {
    fields("item", item)("search", search)("footer", footer);
    fields("recentGamesParent", recent.parent)("classicsGamesParent", classics.parent)("allGamesParent",
                                                                                       all.parent);
}

void MotherRedesignGameSetup::OnEnable() {
    Listen(UserAPI::onLogin, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(UserAPI::onLogout, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(AppConfig::OnAvailabilityChanged, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(AssetBundleManager::OnManifestRetrieved, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(SettingsInterface::OnGamesDeleted, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(search->onUpdate, [this] { UpdateTabs(); });
    Listen(Loader::OnLoadingStart, [this] {
        if (Loader::ActiveGame() != Game::Null) AddGameToHistory(Loader::ActiveGame());
    });
}

void MotherRedesignGameSetup::OnStart() {
    RestoreGameHistory();
    Populate(recent, [this](Game game) { return std::ranges::count(history.games, game) > 0; });
    Populate(classics, [](Game game) { return std::ranges::count(classicGames, game) > 0; });
    Populate(all, [](Game) { return true; });
    UpdateGameAvailability();
    Mother::instance->GameItemsInitialised();
}

void MotherRedesignGameSetup::RestoreGameHistory() {
    history = GameHistory::CreateFromJson(engine::ThePreferences().GetText(historyKey));
    if (history.games.empty()) history.AddGame(freePokerGame);
}

void MotherRedesignGameSetup::AddGameToHistory(Game game) {
    history.AddGame(game);
    engine::ThePreferences().SetText(historyKey, history.Serialize());
}

MotherGameItem& MotherRedesignGameSetup::BuildGameItem(const GameConfig& config,
                                                       engine::SceneObject& parent) const {
    auto& built = item->Object().Copy(&parent).Need<MotherGameItem>();
    built.Initialise(config);
    built.Update(config.CurrentAvailability, APIInterface::GetUser().dev);
    return built;
}

void MotherRedesignGameSetup::Populate(Tab& tab, const std::function<bool(Game)>& belongs) const {
    std::vector<GameConfig> games = AppConfig::instance->GameConfigs();
    std::ranges::stable_sort(games, {}, &GameConfig::FormattedName);
    for (const GameConfig& config : games)
        if (belongs(config.game)) tab.items.emplace_back(BuildGameItem(config, *tab.parent));
}

void MotherRedesignGameSetup::UpdateTabs() const {
    const UserDetailsResponse& user = APIInterface::GetUser();
    for (const Tab* tab : {&recent, &classics, &all}) {
        bool showsAny = false;
        for (const auto& game : tab->items) {
            const Availability availability = AppConfig::FindGame(game->GetGame())->CurrentAvailability;
            game->Update(availability, user.dev);
            const bool isOffered =
                availability == Availability::Gold ? user.IsGold() : game->Object().IsSwitchedOn();
            game->Object().SetActive(isOffered && search->Matches(game->Object().name));
            showsAny = showsAny || game->Object().IsSwitchedOn();
        }
        tab->parent->Parent()->Need("NoGames").SetActive(!showsAny);
    }
}

void MotherRedesignGameSetup::PopulateFooter() {
    for (const auto& game : std::exchange(footerItems, {})) game->Object().Destroy();
    for (const Game game : history.games | std::views::reverse)
        if (const GameConfig* config = AppConfig::FindGame(game);
            config && footerItems.size() < MotherFooter::maxRecentGames)
            footerItems.emplace_back(BuildGameItem(*config, *footer->recentlyPlayedParent));
    for (const GameConfig& config : AppConfig::instance->GameConfigs())
        if (config.CurrentAvailability == Availability::Gold)
            footerItems.emplace_back(BuildGameItem(config, *footer->goldGamesParent));
    footer->SetUserAccessLevel(APIInterface::GetUser().LoginType());
}

void MotherRedesignGameSetup::UpdateGameAvailability() {
    for (const Tab* tab : {&recent, &classics, &all})
        for (const auto& game : tab->items) game->CheckIfVersionCached();
    UpdateTabs();
    PopulateFooter();
}

}  // namespace casino
