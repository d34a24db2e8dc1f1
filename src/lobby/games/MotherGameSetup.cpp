#include "lobby/games/MotherGameSetup.h"

#include "engine/Letters.h"
#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "lobby/Mother.h"
#include "lobby/games/GameLoader.h"
#include "panels/dialogs/SettingsInterface.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(MotherGameSetup);

namespace {

// As in a dictionary: upper and lower case are treated alike.
bool ComesBefore(const std::string& a, const std::string& b) {
    return engine::InLowerCase(a) < engine::InLowerCase(b);
}

}  // namespace

void MotherGameSetup::Describe(engine::Fields& fields) {
    fields("item", item)("gameParent", gameParent)("goldGameParent", goldGameParent);
    fields("noGoldGames", noGoldGames)("gamesScrollRect", gamesScrollRect);
    fields("gameImages", gameImages)("goldImages", goldImages);
}

void MotherGameSetup::OnEnable() {
    Listen(UserAPI::onLogin, &MotherGameSetup::UpdateGames);
    Listen(UserAPI::onLogout, &MotherGameSetup::UpdateGames);
    Listen(AppConfig::OnAvailabilityChanged, &MotherGameSetup::UpdateGames);
    Listen(AssetBundleManager::OnManifestRetrieved, &MotherGameSetup::ForceCheckGameCache);
    Listen(SettingsInterface::OnGamesDeleted, &MotherGameSetup::ForceCheckGameCache);
}

void MotherGameSetup::OnStart() {
    allGames = BuildGameItems(*gameParent);
    goldGames = BuildGameItems(*goldGameParent);
    item->Object().Destroy();
    ShowGlimpseOfGames();
    OrderGameList(allGames);
    OrderGameList(goldGames);
    UpdateGames();
    if (Mother::instance) Mother::instance->GameItemsInitialised();
}

MotherGameSetup::Items MotherGameSetup::BuildGameItems(engine::SceneObject& parent) const {
    Items built;
    for (const GameConfig& config : AppConfig::instance->GameConfigs()) {
        built.push_back(item->Object().Copy(&parent).Need<MotherGameItem>());
        built.back()->Initialise(config);
    }
    return built;
}

// The free game has a place of its own.
void MotherGameSetup::ShowGlimpseOfGames() const {
    size_t shown = 0;
    for (const GameConfig& config : AppConfig::instance->GameConfigs())
        if (shown < gameImages.size() && config.game != GameLoader::FreeGame() &&
            config.CurrentAvailability == Availability::Available)
            gameImages[shown++]->SetName(config.Glass());
    for (; shown < gameImages.size(); ++shown) gameImages[shown]->Object().SetActive(false);
}

// The player's record comes again and again, even while they look through the list, which must not move.
void MotherGameSetup::UpdateGames() {
    const bool isUserDev = APIInterface::GetUser().dev;
    for (const auto& game : allGames)
        game->Update(AppConfig::FindGame(game->GetGame())->CurrentAvailability, isUserDev);
    PopulateGoldGames();
}

void MotherGameSetup::PopulateGoldGames() {
    size_t shown = 0;
    for (const auto& game : goldGames) {
        const GameConfig& config = *AppConfig::FindGame(game->GetGame());
        const bool isListed = config.CurrentAvailability == Availability::Gold;
        game->Object().SetActive(isListed);
        if (!isListed) continue;
        game->Update(Availability::Gold, APIInterface::GetUser().dev);
        if (shown < goldImages.size()) goldImages[shown]->SetName(config.Glass());
        ++shown;
    }
    for (size_t index = 0; index < goldImages.size(); ++index)
        goldImages[index]->Object().SetActive(index < shown);
    noGoldGames->SetActive(shown == 0);
}

void MotherGameSetup::ForceCheckGameCache() {
    const Items before = allGames;
    for (Items* items : {&allGames, &goldGames}) {
        for (const auto& game : *items) game->CheckIfVersionCached();
        OrderGameList(*items);
    }
    UpdateGames();
    if (allGames != before) ResetGameParent();
}

void MotherGameSetup::OrderGameList(Items& items) {
    std::ranges::stable_sort(items, [](const auto& a, const auto& b) {
        return a->IsCached() != b->IsCached() ? a->IsCached()
                                              : ComesBefore(a->Object().name, b->Object().name);
    });
    for (const auto& game : items) game->Object().SetIndex(-1);
}

void MotherGameSetup::ResetGameParent() { gamesScrollRect->SetOffset(0); }

}  // namespace casino
