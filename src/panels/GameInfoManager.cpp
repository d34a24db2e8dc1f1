#include "panels/GameInfoManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Picture.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/messages/Messenger.h"
#include "services/links/OpenURLHandler.h"
#include "services/startup/StartUpObjects.h"
#include "webclient/GameAPI.h"
#include "webclient/PublicConstants.h"

namespace casino {

REGISTER_COMPONENT(GameInfoManager);

void GameInfoManager::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("game", game)("gameTitle", gameTitle)("descriptionText", descriptionText);
    fields("glassImage", glassImage)("findButton", findButton);
}

void GameInfoManager::OnEnable() {
    DialogPanel::OnEnable();
    Listen(GameAPI::onGameInfo, &GameInfoManager::OnDescription);
    Listen(findButton->OnClick, &GameInfoManager::FindGameInCasinoPressed);
}

void GameInfoManager::OnStart() {
    if (game == Game::Null && GameMenu::instance) game = GameMenu::instance->gameType;
    if (App::IsOrmund() || !FullGameResponder::IsFullGame() || GetGameIdentifier() == -1) {
        if (openButton) openButton->Object().SetActive(false);
        return Object().SetActive(false);
    }
    SetupBaseValues();
    GetDescription(true);
}

int GameInfoManager::GetGameIdentifier() const { return GameManagementInterface::GetGameId(game); }

void GameInfoManager::SetupBaseValues() {
    glassImage->SetName(GlassOf(game));
    gameTitle->SetText(GameManagementInterface::GetFormattedGameName(game));
}

void GameInfoManager::Open() {
    GetDescription(false);
    DialogPanel::Open();
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneAboutGameOpen>(0);
}

void GameInfoManager::Close() {
    if (IsOpen()) PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneAboutGameClose>(0);
    DialogPanel::Close();
}

void GameInfoManager::GetDescription(bool forceUpdate) {
    const std::string saved = engine::ThePreferences().GetText(GetSaveKey());
    SetDescription(saved);
    if (forceUpdate || saved.empty()) GameAPI::RequestGameInfo(GetGameIdentifier());
}

void GameInfoManager::OnDescription(int gameId, const std::string& text) {
    // The text may be about the game that was open before.
    if (gameId != GetGameIdentifier()) return;
    engine::ThePreferences().SetText(GetSaveKey(), text);
    SetDescription(text);
}

void GameInfoManager::SetDescription(const std::string& text) {
    engine::ForeignText::Show(*descriptionText, text);
}

void GameInfoManager::FindGameInCasinoPressed() {
    const std::string page = PublicConstants::GetUrl(PublicConstants::URLType::FindInCasinos);
    OpenURLHandler::AttemptOpenURL(page + std::to_string(GetGameIdentifier()), false, false, false);
}

}  // namespace casino
