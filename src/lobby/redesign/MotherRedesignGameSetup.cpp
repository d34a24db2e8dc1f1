#include "lobby/redesign/MotherRedesignGameSetup.h"

#include <ranges>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/catalogue/Catalogue.h"
#include "lobby/Mother.h"
#include "lobby/redesign/GameHistory.h"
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

// Read whenever it is needed: the player can delete it.
GameHistory RestoreGameHistory() {
    GameHistory history = GameHistory::CreateFromJson(engine::ThePreferences().GetText(historyKey));
    if (history.games.empty()) history.AddGame(freePokerGame);
    return history;
}

bool IsOffered(const GameConfig& config) {
    const UserDetailsResponse& user = APIInterface::GetUser();
    if (config.CurrentAvailability == Availability::Gold) return user.IsGold();
    return config.CurrentAvailability != Availability::Hidden || user.dev;
}

}  // namespace

void MotherRedesignGameSetup::Describe(engine::Fields& fields) {
    fields("item", item)("search", search)("footer", footer)("recentGamesParent", recent.parent);
    fields("classicsGamesParent", classics.parent)("allGamesParent", all.parent);
}

void MotherRedesignGameSetup::OnEnable() {
    footerRecent.parent = footer->recentlyPlayedParent;
    footerGold.parent = footer->goldGamesParent;
    Listen(UserAPI::onLogin, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(UserAPI::onLogout, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(AppConfig::OnAvailabilityChanged, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(AssetBundleManager::OnManifestRetrieved, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(SettingsInterface::OnGamesDeleted, &MotherRedesignGameSetup::UpdateGameAvailability);
    Listen(search->onUpdate, [this] { UpdateTabs(); });
    Listen(Loader::OnLoadingStart, [] {
        if (Loader::ActiveGame() != Game::Null) AddGameToHistory(Loader::ActiveGame());
    });
}

void MotherRedesignGameSetup::OnStart() {
    UpdateGameAvailability();
    Mother::instance->GameItemsInitialised();
}

void MotherRedesignGameSetup::AddGameToHistory(Game game) {
    GameHistory history = RestoreGameHistory();
    history.AddGame(game);
    engine::ThePreferences().SetText(historyKey, history.Serialize());
}

void MotherRedesignGameSetup::Fill(List& list, const std::vector<Game>& games) const {
    if (std::ranges::equal(list.items, games, {}, [](const auto& card) { return card->GetGame(); })) {
        for (const auto& card : list.items) card->CheckIfVersionCached();
    } else {
        for (const auto& card : std::exchange(list.items, {})) card->Object().Destroy();
        for (const Game game : games)
            list.items.emplace_back(item->Object().Copy(list.parent.Get()).Need<MotherGameItem>())
                ->Initialise(*AppConfig::FindGame(game));
    }
    for (const auto& card : list.items)
        card->Update(AppConfig::FindGame(card->GetGame())->CurrentAvailability, APIInterface::GetUser().dev);
}

void MotherRedesignGameSetup::UpdateGameAvailability() {
    const std::vector<Game> played = RestoreGameHistory().games;
    std::vector<Game> lastPlayed;
    for (const Game game : played | std::views::reverse)
        if (const GameConfig* config = AppConfig::FindGame(game);
            config && IsOffered(*config) && lastPlayed.size() < MotherFooter::maxRecentGames)
            lastPlayed.push_back(game);
    Fill(footerRecent, lastPlayed);

    std::vector<GameConfig> configs = AppConfig::instance->GameConfigs();
    const auto fill = [&](List& list, const auto& belongs) {
        std::vector<Game> games;
        for (const GameConfig& config : configs)
            if (belongs(config)) games.push_back(config.game);
        Fill(list, games);
    };
    fill(footerGold,
         [](const GameConfig& config) { return config.CurrentAvailability == Availability::Gold; });
    footer->SetUserAccessLevel(APIInterface::GetUser().LoginType());

    std::ranges::stable_sort(configs, {}, &GameConfig::FormattedName);
    fill(recent, [&](const GameConfig& config) { return std::ranges::count(played, config.game) > 0; });
    fill(classics,
         [](const GameConfig& config) { return std::ranges::count(classicGames, config.game) > 0; });
    fill(all, [](const GameConfig&) { return true; });
    UpdateTabs();
}

void MotherRedesignGameSetup::UpdateTabs() const {
    for (const List* tab : {&recent, &classics, &all}) {
        bool showsAny = false;
        for (const auto& game : tab->items) {
            const bool isShown =
                IsOffered(*AppConfig::FindGame(game->GetGame())) && search->Matches(game->Object().name);
            game->Object().SetActive(isShown);
            showsAny = showsAny || isShown;
        }
        tab->parent->Parent()->Need("NoGames").SetActive(!showsAny);
    }
}

}  // namespace casino
