#include "lobby/games/GameLoader.h"

#include "engine/Log.h"
#include "foundation/catalogue/Catalogue.h"
#include "foundation/dialogs/AlertPanel.h"
#include "lobby/Mother.h"
#include "poker/framework/menu/ReturnToGameInfo.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "services/loading/Loader.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

namespace {

constexpr const char* UserNetworkErrorString =
    "It appears your network connection could be causing a problem.";

bool IsFree(Game game) { return game == freeKenoGame || game == freePokerGame; }

}  // namespace

Game GameLoader::FreeGame() { return App::IsKenoOrKenoMobile() ? freeKenoGame : freePokerGame; }

void GameLoader::LoadFreeGame() {
    if (App::IsOrmund()) return;
    // Newcomers are spared the game menu until it has a choice of theirs to remember.
    const bool isNewcomer = FreeGame() == freePokerGame && !ReturnToGameInfo::IsStored(freePokerGame);
    Load(FreeGame(), isNewcomer ? GameType::Jacks : GameType::None);
}

void GameLoader::LoadGame(Game game) { Load(game, GameType::None); }

void GameLoader::Load(Game game, GameType type) {
    const GameConfig* config = AppConfig::FindGame(game);
    if (!config) return engine::log::Error("Game not found {}", NameOf(game));
    // The connection may have come back since the last check: then nobody should be told that they are
    // offline. That a game is for members does not depend on it.
    const bool isForMembers = APIInterface::GetUser().IsAnon() && !IsFree(game);
    const bool looksFirst = Connection::MayBeBack() && !isForMembers;
    if (!looksFirst && !IsPlayValid(*config))
        return engine::log::Info("Play is not valid for {}.", NameOf(game));
    Loader::PollConnection([config = *config, type, looksFirst](bool) {
        if (!looksFirst || IsPlayValid(config)) OnPollConnectionComplete(config, type);
    });
}

bool GameLoader::IsPlayValid(const GameConfig& config) {
    if (App::IsOrmund()) return true;
    const UserDetailsResponse& user = APIInterface::GetUser();
    if (user.IsAnon() && !IsFree(config.game)) {
        // A free account does not open a gold game, so the invitation must not promise this one.
        AlertPanel::NotifySignInRequired(config.CurrentAvailability == Availability::Gold);
        return false;
    }
    if (!user.IsAnon() && !user.UserConfirmedEmail()) {
        // A fresh record asks the player to confirm the email address, if that is still due.
        if (Connection::IsOffline())
            AlertPanel::ShowAlert(UserNetworkErrorString, false, false);
        else
            UserAPI::PostUserDetailsRequest();
        return false;
    }
    if (user.IsGold()) return true;
    if (config.CurrentAvailability == Availability::Gold) {
        AlertPanel::OpenUpgradeToGoldPrompt([] { Mother::instance->ShowRedeemables(); });
        // The player may have gone gold on another device: then the lobby withdraws the prompt.
        UserAPI::PostUserDetailsRequest();
        return false;
    }
    if (!Connection::IsOffline()) return true;
    AlertPanel::ShowAlert("Upgrade to GOLD to play games offline.", false, false);
    return false;
}

// The connection may have gone since the player pressed.
void GameLoader::OnPollConnectionComplete(const GameConfig& config, GameType type) {
    if (!Connection::IsConnected()) {
        if (!APIInterface::GetUser().CanPlayOffline())
            return AlertPanel::ShowAlert(UserNetworkErrorString, false, false);
        if (!config.IsCached())
            return AlertPanel::ShowAlert("Please connect to the internet to download new games.", false,
                                         false);
    }
    if (type != GameType::None) poker::SingleSceneBehaviour::SetNextGameType(type);
    Loader::LoadGame(config.game);
}

}  // namespace casino
