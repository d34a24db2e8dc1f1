#include "foundation/catalogue/GameManagementInterface.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/store/Preferences.h"
#include "foundation/App.h"
#include "foundation/catalogue/Catalogue.h"

namespace casino {

namespace {

std::string SaveKey(Game game) { return "gamemanagementinfo_" + NameOf(game); }

// One field of a game's record, or `otherwise` when the game is not in the catalogue.
template <class T>
T Look(Game game, T GameInformation::*field, T otherwise = {}) {
    const GameInformation* found = GameManagementInterface::Find(game);
    return found ? found->*field : otherwise;
}

template <class T, class V>
Game FindBy(T GameInformation::*field, const V& value) {
    for (const auto& [game, information] : GameManagementInterface::GameInfo())
        if (information.*field == value) return game;
    return Game::Null;
}

int CountWhere(bool (*matches)(Availability)) {
    return static_cast<int>(
        std::ranges::count_if(GameManagementInterface::GameInfo(),
                              [&](const auto& entry) { return matches(entry.second.GetAvailability()); }));
}

}  // namespace

Availability GameInformation::GetAvailability() const {
    if (availability == "g") return Availability::Gold;
    if (availability == "h") return Availability::Hidden;
    return Availability::Available;
}

bool GameInformation::UpdateAvailability(casino::Availability value) {
    const size_t index = static_cast<size_t>(value);
    constexpr std::string_view letters = "agh";
    if (index >= letters.size() || availability == letters.substr(index, 1)) return false;
    availability = letters.substr(index, 1);
    return true;
}

std::vector<GameManagementInterface::Entry>& GameManagementInterface::GameInfo() {
    struct Offered {
        std::vector<Entry> entries;
    };
    std::vector<Entry>& entries = engine::RunState<Offered>().entries;
    if (entries.empty()) entries = App::IsKenoOrKenoMobile() ? KenoCatalogue() : PokerCatalogue();
    return entries;
}

GameInformation* GameManagementInterface::Find(Game game) {
    const auto found = std::ranges::find(GameInfo(), game, &Entry::first);
    return found == GameInfo().end() ? nullptr : &found->second;
}

int GameManagementInterface::GetGameId(Game game) { return Look(game, &GameInformation::id, -1); }
std::string GameManagementInterface::GetFormattedGameName(Game game) {
    return Look(game, &GameInformation::formattedName);
}
std::string GameManagementInterface::GetAssetBundleName(Game game) {
    return Look(game, &GameInformation::assetBundleName);
}
std::vector<std::string> GameManagementInterface::GetAssetBundleDependencies(Game game) {
    return Look(game, &GameInformation::dependencyBundleNames);
}
std::string GameManagementInterface::GetSceneNamePrefix(Game game) {
    return Look(game, &GameInformation::sceneNamePrefix);
}
std::string GameManagementInterface::GetRootSceneName(Game game) {
    return Look(game, &GameInformation::rootSceneName);
}
Game GameManagementInterface::GetGameFromScenePrefix(std::string_view prefix) {
    return FindBy(&GameInformation::sceneNamePrefix, prefix);
}
Game GameManagementInterface::GetGameFromId(int id) { return FindBy(&GameInformation::id, id); }

void GameManagementInterface::InitialiseGameInfo() {
    SetInitialAvailability();
    CheckForUpdatedAvailability();
}

void GameManagementInterface::SetInitialAvailability() {
    if (!GameList::instance) return;
    for (auto& [game, information] : GameInfo())
        if (const auto initial = GameList::instance->InitialAvailability(game))
            information.UpdateAvailability(*initial);
}

void GameManagementInterface::CheckForUpdatedAvailability() {
    for (auto& [game, information] : GameInfo()) {
        if (!HasUpdatedAvailability(game)) continue;
        information.UpdateAvailability(GetUpdatedAvailability(game));
        if (GameList::instance && GameList::instance->InitialAvailability(game))
            GameList::instance->SetCurrentAvailability(game, information.GetAvailability());
    }
}

void GameManagementInterface::RevertAvailabilityInAppSetup() {
    if (!GameList::instance) return;
    for (const auto& [game, information] : GameInfo()) {
        const Availability now = information.GetAvailability();
        if (!GameList::instance->InitialAvailability(game)) continue;
        const Availability before = GameList::instance->CurrentAvailability(game);
        if (before == now) continue;
        engine::log::Info("Change for {}. Was {} Is Now {}", NameOf(game), engine::EnumName(before),
                          engine::EnumName(now));
        GameList::instance->SetCurrentAvailability(game, now);
    }
}

bool GameManagementInterface::HasUpdatedAvailability(Game game) {
    return engine::ThePreferences().Has(SaveKey(game));
}

std::string GameManagementInterface::GetUpdatedAvailability(Game game) {
    return engine::ThePreferences().GetText(SaveKey(game));
}

void GameManagementInterface::UpdateGameAvailability(Game game, Availability availability) {
    GameInformation* information = Find(game);
    if (information && information->UpdateAvailability(availability))
        SaveGameInformation(game, information->availability);
}

void GameManagementInterface::SaveGameInformation(Game game, std::string_view letter) {
    engine::ThePreferences().SetText(SaveKey(game), letter);
}

int GameManagementInterface::CountGames() {
    return CountWhere([](Availability availability) { return availability != Availability::Hidden; });
}

int GameManagementInterface::CountGoldGames() {
    return CountWhere([](Availability availability) { return availability == Availability::Gold; });
}

}  // namespace casino
