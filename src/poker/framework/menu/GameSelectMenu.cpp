#include "poker/framework/menu/GameSelectMenu.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/catalogue/GameMenu.h"
#include "poker/framework/pays/CustomPaytableRequest.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "services/loading/Loader.h"
#include "webclient/APIInterface.h"
#include "webclient/PublicConstants.h"

namespace casino::poker {

REGISTER_COMPONENT(GameSelectMenu);

namespace {

// Long enough to see which button has been chosen.
constexpr double pauseBeforePoll = 0.5;

}  // namespace

void GameSelectMenu::Describe(engine::Fields& fields) {
    fields("panelMenuInterface", panelMenuInterface)("hint", hint);
    fields("tabTemplate", tabTemplate)("pageTemplate", pageTemplate);
    fields("gameMenuGlass", gameMenuGlass)("gameTitle", gameTitle);
    fields("returnButton", returnButton)("lmLogo", lmLogo);
}

void GameSelectMenu::OnEnable() {
    ListenTo<Message::OpenInGameMenu>(&GameSelectMenu::Open);
    ListenTo<Message::CloseInGameMenu>(&GameSelectMenu::Close);
    ListenTo<Message::GameMenuButtonClicked>(&GameSelectMenu::MenuButtonClicked);
    ListenTo<Message::GameMenuTabButtonClicked>(&GameSelectMenu::OnHandsTabPressed);
    ListenTo<Message::SetReturnToGame>(&GameSelectMenu::SetReturnToGame);
    Listen(PaytableInterface::OnPaytableChanged, &GameSelectMenu::FollowPaytable);
    Listen(returnButton->OnClick, &GameSelectMenu::ReturnToGame);
    Listen(lmLogo->OnClick, APIInterface::LoadMother);
}

void GameSelectMenu::OnStart() {
    game = GameMenu::instance->gameType;
    const bool hasChosen =
        SingleSceneBehaviour::ActiveGameType() != GameType::None || CustomPaytableRequest::Waiting();
    if (Loader::ActiveGame() == Game::Null || hasChosen) return;
    Open();
    returnButton->Object().SetActive(false);
}

// The game type is carried to this game's next scene, and no further.
void GameSelectMenu::OnDestroy() {
    if (Loader::instance && Loader::ActiveGame() != game) SingleSceneBehaviour::SetDefaultGameType();
}

void GameSelectMenu::SetupButtons() {
    std::vector<GameType> types;
    for (const FamilyPaytable& group : PaytableConfig::instance->GameFamilyPaytables())
        types.push_back(group.gameType);
    const GameInformation* row = GameManagementInterface::Find(game);
    const bool isListed = row && !row->isKeno;
    for (const int hands :
         isListed ? row->handCounts : std::vector{SingleSceneBehaviour::ActiveHandCount()}) {
        auto& tab = tabTemplate->Copy().Need<GameMenuTab>();
        tab.Initialise(static_cast<int>(gameTypeTabs.size()), hands, types, *pageTemplate);
        gameTypeTabs.emplace_back(tab);
    }
    hint->SetActive(gameTypeTabs.size() * types.size() > 1);
    gameMenuGlass->Object().SetActive(isListed);
    if (isListed) gameMenuGlass->SetName(GlassOf(game));
    gameTitle->SetText(GameManagementInterface::GetFormattedGameName(game));
}

ReturnToGameInfo GameSelectMenu::LastActiveSelection() const {
    ReturnToGameInfo last = ReturnToGameInfo::Stored(game);
    if (last.Tab < 0 || last.Tab >= std::ssize(gameTypeTabs)) last.Tab = 0;
    if (last.Button < 0 || last.Button >= std::ssize(gameTypeTabs.front()->buttonsGame)) last.Button = 0;
    return last;
}

void GameSelectMenu::SetActiveTab(int tab) const {
    const int chosen = LastActiveSelection().Button;
    for (const auto& each : gameTypeTabs) {
        each->Show(each->iIndex == tab);
        for (const auto& button : each->buttonsGame) button->SetButtonActive(button->buttonIndex == chosen);
    }
}

void GameSelectMenu::SetReturnToGame(const ReturnToGameInfo& selection) {
    selection.Store(game);
    SetActiveTab(selection.Tab);
}

void GameSelectMenu::FollowPaytable(GameFamily family) {
    if (gameTypeTabs.empty()) SetupButtons();
    for (const auto& tab : gameTypeTabs)
        for (const auto& button : tab->buttonsGame)
            if (button->family == GetGameType(family) &&
                button->handCount == SingleSceneBehaviour::ActiveHandCount())
                SetReturnToGame({button->tabIndex, button->buttonIndex});
}

void GameSelectMenu::Open() {
    Send<PublicMessage::InGameMenuOpened>();
    panelMenuInterface->SetActive(true);
    returnButton->Object().SetActive(true);
    if (gameTypeTabs.empty()) SetupButtons();
    SetActiveTab(LastActiveSelection().Tab);
    Send<PublicMessage::TrevanneHideAds>();
    GameMenu::onGameMenuStateChanged.Raise(true);
}

void GameSelectMenu::Close() {
    if (!IsOpen()) return;
    Send<PublicMessage::InGameMenuClosed>();
    panelMenuInterface->SetActive(false);
    GameMenu::onGameMenuStateChanged.Raise(false);
}

void GameSelectMenu::ReturnToGame() {
    Close();
    if (GameStateManagerBehaviour::IsPaused()) GameStateManagerBehaviour::Unpause();
    Send<PublicMessage::TrevanneShowAds>();
}

void GameSelectMenu::AcceptClicks(bool areAccepted) {
    buttonClicksAccepted = panelMenuInterface->isInteractable = areAccepted;
}

void GameSelectMenu::MenuButtonClicked(const GameMenuButton& button) {
    if (!buttonClicksAccepted) return engine::log::Info("Button clicks not accepted");
    // The table stays covered until the choice has taken effect.
    AcceptClicks(false);
    AudioManagerBehaviour::StopAll();
    AudioManagerBehaviour::PlayButtonClick();
    Send<Message::SetReturnToGame>({button.tabIndex, button.buttonIndex});
    Send<PublicMessage::TrevanneHideAds>();
    Start(PollNetwork(button.handCount, button.family));
}

engine::Routine GameSelectMenu::PollNetwork(int hands, GameType type) {
    co_await engine::Seconds(pauseBeforePoll);
    if (!Loader::instance || App::IsOrmund()) {
        OnPollConnectionComplete(true, hands, type);
        co_return;
    }
    Loader::PollConnection([menu = engine::Ref<GameSelectMenu>(this), hands, type](bool success) {
        if (menu) menu->OnPollConnectionComplete(success, hands, type);
    });
}

void GameSelectMenu::OnPollConnectionComplete(bool success, int hands, GameType type) {
    // The next hand is dealt as soon as the table is ready: by then no second tap may be on its way.
    if (success && !Loader::IsLoading() && hands == SingleSceneBehaviour::ActiveHandCount()) {
        // The check's loading screen is about to fade, and would uncover this menu once more.
        if (Loader::instance) Loader::instance->ShowLoadingScreen(true);
        return SingleSceneBehaviour::instance->LoadPaytable(type, [this] {
            if (Loader::instance) Loader::instance->ShowLoadingScreen(false);
            AcceptClicks(true);
            ReturnToGame();
        });
    }
    AcceptClicks(true);
    if (Loader::IsLoading()) return;
    // The shell has noticed too, and sees the player out.
    if (!success) return Send<PublicMessage::TrevanneShowAds>();

    SingleSceneBehaviour::SetNextGameType(type);
    const std::string scene = PublicConstants::GetSingleSceneName(game, hands);
    if (Loader::instance)
        Loader::LoadGameFamily(scene);
    else
        engine::TheScenes().Load(scene);
}

}  // namespace casino::poker
