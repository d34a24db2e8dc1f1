#include "ingame/InGameUIManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/dialogs/DialogPanel.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"
#include "ingame/rounds/PokerRounds.h"
#include "ingame/screen/FullScreenPlay.h"
#include "ingame/screen/MobileGameUIController.h"
#include "panels/ChatWindow.h"
#include "panels/UserInfoInterface.h"
#include "poker/framework/pays/PaytableInterface.h"
#include "services/IdleManager.h"
#include "services/loading/Loader.h"
#include "services/startup/StartUpObjects.h"
#include "webclient/APIInterface.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/DueList.h"
#include "webclient/GameAPI.h"
#include "webclient/RoundBook.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"
#include "webclient/network/NetworkKickout.h"

namespace casino {

REGISTER_COMPONENT(InGameUIManager);

namespace {

constexpr const char* finishHandText = "Please finish your hand to use this feature.";
constexpr const char* playingOffline = "You are playing offline.";
constexpr const char* roundsDoNotCount =
    "Your balance cannot be reached just now. You are playing on free credits, and your rounds do not count.";
// These can still be open when the player is back in the lobby, and are true there too.
constexpr const char* goldHasEnded = "Your gold membership has ended.\nYou now play on free credits.";
constexpr const char* silverHasEnded = "Your silver membership has ended.\nYou now play on free credits.";

void Show(const engine::Ref<engine::SceneObject>& object, bool isShown) {
    if (object) object->SetActive(isShown);
}
void Show(const engine::Ref<engine::Button>& button, bool isShown) {
    if (button) button->Object().SetActive(isShown);
}

void ShowOffer(const engine::Ref<engine::SceneObject>& offer, bool isShown) {
    if (!offer) return;
    if (auto& dialog = offer->Need<DialogPanel>(); dialog.IsOpen() != isShown) dialog.SetActive(isShown);
}

void Write(const engine::Ref<engine::Label>& label, bool isOn, std::string_view text) {
    if (label) label->SetText(fmt::format("{}{}", isOn ? "Exit " : "", text));
}

bool IsGoldOrSilver(UserAccessLevel level) {
    return level == UserAccessLevel::Gold || level == UserAccessLevel::Silver;
}

}  // namespace

InGameUIManager::InGameUIManager() : InGameUIManager(PokerRounds::Get(), {.basicGetsSession = true}) {}

void InGameUIManager::Describe(engine::Fields& fields) {
    fields("trainingButton", trainingButton)("exitTrainingModeButton", exitTrainingModeButton);
    fields("paytablesButton", paytablesButton)("lmLogoButton", lmLogoButton);
    fields("logInButton", logInButton)("registerButton", registerButton);
    fields("trainingButtonTexts", trainingButtonTexts)("paytableButtonText", paytableButtonText);
    fields("memberBtnGroup", memberBtnGroup)("anonBtnGroup", anonBtnGroup)("gameBadge", gameBadge);
    fields("trainingModePanel", trainingModePanel)("trainingModeBasicContent", trainingModeBasicContent);
    fields("paytablesBasicContent", paytablesBasicContent);
    fields("basicContentWidescreenBg", basicContentWidescreenBg)("ormundUserOverlay", ormundUserOverlay);
    fields("finishHandPrompt", finishHandPrompt)("fullScreen", fullScreen);
}

void InGameUIManager::OnEnable() {
    instance = this;
    GameShell::instance = this;
    Listen(UIManagerState::OnReset(SharedElement::GameManager), &InGameUIManager::ResetUIElements);
    Listen(UserAPI::onLogin, &InGameUIManager::OnLogin);
    Listen(UserAPI::onLogout, &InGameUIManager::OnLogout);
    Listen(Messenger::On<MessengerMessageType::InternetAccessible>(), [this](bool) { Settle(); });
    Listen(DueList::onTurn, DueList::Entry([this] { return IsSessionDue() && CanChangeGameMode(); },
                                           [this] { RequestSession(); }));
    Listen(CreditsInPlay::OnOtherOwner, &InGameUIManager::OnOtherCredits);
    Listen(Messenger::On<MessengerMessageType::CreditsAreInsufficient>(),
           &InGameUIManager::InsufficientCredits);
    Listen(PublicMessenger::On<PublicMessengerMessageType::TrevanneLoginOpen>(),
           [this](float) { SetButtonsInteractable(false); });
    Listen(PublicMessenger::On<PublicMessengerMessageType::TrevanneLoginClose>(),
           [this](float) { SetButtonsInteractable(true); });
    // After a press on the pay tables' own close button, the mode has changed already.
    Listen(Messenger::On<MessengerMessageType::CloseCustomPays>(), [this](float) {
        if (currentMenuMode != MenuMode::Closed) SetMenuMode(MenuMode::Closed);
    });
    Listen(APIInterface::onStoplightOverrideSaved, &InGameUIManager::Refresh);
    Listen(rounds.OnRoundBegins, &InGameUIManager::OnRoundBegins);
    Listen(rounds.OnUnseenDeal, [this] { followUp.CountRound(currentLoginLevel); });
    Listen(rounds.OnWinShown, [this] { followUp.OnWinShown(currentLoginLevel); });
    Listen(RoundBook::OnRoundEnds, [this] { followUp.OnRoundPaid(currentLoginLevel); });
    Listen(rounds.OnIdle, &InGameUIManager::OnIdleStateBegins);

    for (const auto& [offer, mode] : {std::pair(trainingModeBasicContent, MenuMode::TrainingModeBasic),
                                      std::pair(paytablesBasicContent, MenuMode::PaytablesBasic)})
        if (offer)
            Listen(offer->Need<DialogPanel>().OnClosed, [this, mode = mode] {
                if (currentMenuMode == mode) SetMenuMode(MenuMode::Closed);
            });

    const auto bind = [this](const engine::Ref<engine::Button>& button, void (InGameUIManager::*handler)()) {
        if (button) Listen(button->OnClick, handler);
    };
    bind(trainingButton, &InGameUIManager::OnTrainingModeButtonPressed);
    bind(exitTrainingModeButton, &InGameUIManager::OnTrainingModeButtonPressed);
    bind(paytablesButton, &InGameUIManager::OnPaytableButtonPressed);
    bind(lmLogoButton, &InGameUIManager::OnLogoButtonPressed);
    if (logInButton) Listen(logInButton->OnClick, BetweenRounds(AlertPanel::SignInPressed));
    if (registerButton) Listen(registerButton->OnClick, BetweenRounds(AlertPanel::SignUpPressed));
}

void InGameUIManager::OnDisable() {
    Loader::EndSetUp(*this);
    if (instance == this) instance = nullptr;
    if (GameShell::instance == this) GameShell::instance = nullptr;
}

// The shell is destroyed on the way to the lobby. Between two tables it stays, and training goes on: the next
// bet must not stake the real balance.
void InGameUIManager::OnDestroy() { PlayMode::Current() = GameMode::Tracking; }

// Looks in every frame, so that no change of connection, session, player or mode can be missed.
void InGameUIManager::OnFrame() { CreditsInPlay::Follow(); }

Game InGameUIManager::CurrentGame() const {
    return GameMenu::instance ? GameMenu::instance->gameType : rounds.GetGame();
}

void InGameUIManager::ResetUIElements() {
    isRoundRunning = false;
    if (gameBadge) gameBadge->SetText(GameManagementInterface::GetFormattedGameName(CurrentGame()));
    currentConnectionMode = ConnectionMode::Offline;
    if (PlayMode::IsTraining()) {
        ActivateTraining();
        SetMenuMode(MenuMode::Closed);
    } else {
        SetTrackingMode();
    }
    UpdateLoginLevel();
    if (finishHandPrompt) finishHandPrompt->Object().SetActive(false);
    SetupUIFromNetworkState();
    if (IsSessionDue() && IsGoldOrSilver(currentLoginLevel)) Start(HoldLoadingScreenForSession());
}

// Makes sure that the first credits a member sees are those in the operator's book. One answer may be lost,
// or refuse a sign-in that has expired, which is renewed meanwhile.
engine::Routine InGameUIManager::HoldLoadingScreenForSession() {
    const auto isAnswered = [] { return !GameAPI::IsOpeningSession(); };
    Loader::BeginSetUp(*this);
    // Just after the app's start, the remembered member may still be on the way in.
    if (!UserAPI::IsActivelyLoggedIn()) {
        const auto goesOn = std::make_shared<bool>(false);
        UserAPI::AwaitSignIn([goesOn] { *goesOn = true; });
        const auto hasEnded = [this, goesOn] { return *goesOn || !IsSessionDue(); };
        co_await engine::Until(hasEnded);
        if (IsSessionDue()) RequestSession();
    }
    co_await engine::Until(isAnswered);
    if (IsSessionDue()) {
        co_await engine::Seconds(1);
        if (IsSessionDue()) RequestSession();
        co_await engine::Until(isAnswered);
    }
    Loader::EndSetUp(*this);
    // Whoever is offline is told that instead.
    if (IsSessionDue()) co_await Connection::PollNetwork().Ended();
    if (IsSessionDue() && IsGoldOrSilver(currentLoginLevel) && Alerts::instance &&
        !std::exchange(isToldOfFreeCredits, true))
        Alerts::instance->ShowAlert(roundsDoNotCount, false);
}

void InGameUIManager::OnOtherCredits() {
    if (!CreditsInPlay::AreFree()) {
        isToldOfFreeCredits = false;
        if (Alerts::instance)
            for (const char* news :
                 {roundsDoNotCount, goldHasEnded, silverHasEnded, RoundBook::scoreNotStored})
                Alerts::instance->Withdraw(news);
    }
    Refresh();
}

// The player.

void InGameUIManager::UpdateLoginLevel() {
    const UserAccessLevel formerLevel = std::exchange(currentLoginLevel, UserAPI::GetUserLoginType());
    const bool isMember = currentLoginLevel != UserAccessLevel::Anon;
    if (UserInfoInterface::instance) {
        UserInfoInterface::instance->ShowUserDetails(isMember);
        if (isMember) UserInfoInterface::instance->SetUserDetails();
    }
    if (IsGoldOrSilver(currentLoginLevel))
        PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneHideAds>(0);
    else
        PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneShowAds>(0);
    // A membership that ends during practice ends the practice too, but after the round and its free games,
    // which would be posted otherwise. A fresh record of the same player can arrive at any time, and closes
    // no panel.
    const bool isDue =
        PlayMode::IsTraining() ? !RoundBook::IsGamePlaying() : formerLevel != currentLoginLevel;
    if (isDue && !MayTrain()) SetTrackingMode();
    if (currentLoginLevel == UserAccessLevel::Gold && IsGoldOffered()) SetMenuMode(MenuMode::Closed);
    Refresh();
}

bool InGameUIManager::IsGoldOffered() const {
    return currentMenuMode == MenuMode::TrainingModeBasic || currentMenuMode == MenuMode::PaytablesBasic;
}

bool InGameUIManager::MayTrain() const {
    return currentLoginLevel == UserAccessLevel::Gold || IsOrmundUser();
}

void InGameUIManager::OnLogin() {
    SetButtonsInteractable(true);
    UpdateLoginLevel();
    if (currentLoginLevel != UserAccessLevel::Anon) RoundFollowUp::ResetTotalHandsPlayedAnon();
    Settle();
    if (IsSessionDue() && CanChangeGameMode()) RequestSession();
}

void InGameUIManager::OnLogout() {
    UpdateLoginLevel();
    if (options.staysOnSignOut)
        Settle();
    else
        APIInterface::LoadMother();
}

bool InGameUIManager::IsOrmundUser() const { return ormundUserOverlay && APIInterface::GetUser().IsOrmund(); }

// The connection.

bool InGameUIManager::ShouldBeOnline() const { return Connection::IsConnected() && !IsOrmundUser(); }

bool InGameUIManager::IsSettled() const {
    return settledLevel == currentLoginLevel &&
           (currentConnectionMode == ConnectionMode::Online) == ShouldBeOnline();
}

bool InGameUIManager::IsSessionDue() const {
    const bool mayHaveOne = IsGoldOrSilver(currentLoginLevel) ||
                            (options.basicGetsSession && currentLoginLevel == UserAccessLevel::Basic);
    return mayHaveOne && ShouldBeOnline() && !APIInterface::IsSessionValid();
}

void InGameUIManager::RequestSession() const {
    GameAPI::PostSessionRequest(GameManagementInterface::GetGameId(CurrentGame()));
}

void InGameUIManager::Settle() {
    if (!IsSettled() && !settling.IsRunning()) settling = Start(SettleWhenIdle());
}

// The network, and even the player, may come and go during a round: what counts is how things stand after it.
engine::Routine InGameUIManager::SettleWhenIdle() {
    while (!CanChangeGameMode()) co_await engine::Seconds(0.1);
    if (!MayTrain() && PlayMode::IsTraining()) SetTrackingMode();
    if (!IsSettled()) SetupUIFromNetworkState();
}

void InGameUIManager::SetupUIFromNetworkState() {
    const UserAccessLevel formerLevel = std::exchange(settledLevel, currentLoginLevel);
    // The partner's staff go on practising, whatever their level.
    if (IsGoldOrSilver(formerLevel) && currentLoginLevel == UserAccessLevel::Basic && !IsOrmundUser() &&
        Alerts::instance)
        Alerts::instance->ShowAlert(formerLevel == UserAccessLevel::Gold ? goldHasEnded : silverHasEnded,
                                    false);
    if (ShouldBeOnline())
        SetOnlineGame();
    else
        SetOfflineGame();
}

void InGameUIManager::SetOnlineGame() {
    currentConnectionMode = ConnectionMode::Online;
    if (IsSessionDue()) RequestSession();
    // A player who has not answered these alerts yet stays in the game.
    if (Alerts::instance)
        for (const char* news : {NetworkKickout::message, playingOffline}) Alerts::instance->Withdraw(news);
    if (App::IsPokerOrPokerMobile())
        GameAPI::RequestStoplightStatus(GameManagementInterface::GetGameId(CurrentGame()));
    if (ChatWindow::instance) ChatWindow::instance->EnableSubmitButton(true);
    if (IsGoldOrSilver(currentLoginLevel)) {
        if (Leaderboard::instance) Leaderboard::instance->SetActiveGame(CurrentGame());
        GameAPI::RequestLeaderboard(GameManagementInterface::GetGameId(CurrentGame()));
    }
    Refresh();
}

void InGameUIManager::SetOfflineGame() {
    currentConnectionMode = ConnectionMode::Offline;
    if (!options.isPhone) {
        if (Leaderboard::instance) Leaderboard::instance->ShowNoInternetAlert();
        if (ChatWindow::instance) ChatWindow::instance->EnableSubmitButton(false);
    }
    if (IsOrmundUser() && !PlayMode::IsTraining()) {
        PlayMode::Current() = GameMode::Training;
        ActivateTraining();
    }
    Refresh();

    if (!FullGameResponder::IsFullGame() || !Alerts::instance || IsOrmundUser()) return;
    if (!APIInterface::GetUser().CanPlayOffline())
        Alerts::instance->Ask(NetworkKickout::message, {.showCancel = false}, APIInterface::LoadMother);
    else if (options.isPhone)
        Alerts::instance->ShowAlert(playingOffline, false);
}

// Rounds.

void InGameUIManager::OnRoundBegins() {
    IdleManager::CeaseTimer();
    // Some games draw more than once in a round.
    if (!std::exchange(isRoundRunning, true)) followUp.OnGameRoundBegin(currentLoginLevel);
}

void InGameUIManager::OnIdleStateBegins() {
    IdleManager::StartTimer();
    if (finishHandPrompt) finishHandPrompt->Object().SetActive(false);
    if (std::exchange(isRoundRunning, false)) followUp.OnRoundEnds(currentLoginLevel);
}

void InGameUIManager::InsufficientCredits(bool isSo) {
    if (!isSo || !CanChangeGameMode()) return;
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneHideAds>(0);
}

void InGameUIManager::PostBigHit(const BigWinInfo& win) const {
    APIInterface::PostBigHitScreenshot(win.base64Screenshot, GameMenu::GetGameIdentifier(),
                                       GetGameSize() == GameSize::Widescreen, win.winnings, win.debug);
}

// Training and tracking.

void InGameUIManager::OnTrainingModeButtonPressed() {
    engine::TheInput().IgnoreSecondTap();
    if (!CanChangeGameMode()) return ShowFinishHandPrompt();
    if (PlayMode::IsTraining())
        SetTrackingMode();
    else
        SetTrainingMode();
    // A second thumb may press DEAL before the next frame.
    CreditsInPlay::Follow();
}

void InGameUIManager::SetTrainingMode() {
    if (currentMenuMode == MenuMode::TrainingModeBasic) return SetMenuMode(MenuMode::Closed);
    if (currentLoginLevel != UserAccessLevel::Gold) return SetMenuMode(MenuMode::TrainingModeBasic);
    PlayMode::Current() = GameMode::Training;
    ActivateTraining();
    SetMenuMode(MenuMode::Closed);
}

void InGameUIManager::SetTrackingMode() {
    if (std::exchange(PlayMode::Current(), GameMode::Tracking) == GameMode::Training) DeactivateTraining();
    SetMenuMode(MenuMode::Closed);
}

void InGameUIManager::ActivateTraining() {
    // On a phone, only developers force draws in keno.
    if (!options.isPhone) rounds.SetTrainingMode(true);
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrainingModeSet>(true);
}

void InGameUIManager::DeactivateTraining() {
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrackingModeSet>(true);
    // What a tester has chosen for the next round is for practice only.
    rounds.SetTrainingMode(false);
    Messenger::Broadcast<MessengerMessageType::ClosePickScreen>(0);
    Messenger::Broadcast<MessengerMessageType::ResetPickedCards>(0);
}

// What lies over the game.

void InGameUIManager::OnPaytableButtonPressed() {
    engine::TheInput().IgnoreSecondTap();
    if (!CanChangeGameMode()) return ShowFinishHandPrompt();
    if (currentMenuMode == MenuMode::Paytables || currentMenuMode == MenuMode::PaytablesBasic)
        return SetMenuMode(MenuMode::Closed);
    if (!poker::PaytableInterface::MayChoose()) return SetMenuMode(MenuMode::PaytablesBasic);
    SetMenuMode(MenuMode::Paytables);
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevannePaytableOpen>(0);
    if (CustomPays::instance) CustomPays::instance->ShowInterface(true);
}

void InGameUIManager::SetMenuMode(MenuMode mode) {
    const MenuMode before = std::exchange(currentMenuMode, mode);
    // The player may have gone gold on another device.
    if (IsGoldOffered()) UserAPI::PostUserDetailsRequest();
    if (before == MenuMode::GameInfo)
        PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneAboutGameClose>(0);
    if (before == MenuMode::Paytables) {
        PublicMessenger::Broadcast<PublicMessengerMessageType::TrevannePaytableClose>(0);
        if (CustomPays::instance) CustomPays::instance->ShowInterface(false);
    }
    if (ChatWindow::instance && !options.isPhone && IsGoldOrSilver(currentLoginLevel)) {
        if (mode == MenuMode::Closed && GetGameSize() == GameSize::Widescreen)
            ChatWindow::instance->MinimiseChat();
        else
            ChatWindow::instance->MaximiseChat();
    }
    Refresh();
}

void InGameUIManager::OnLogoButtonPressed() {
    if (!CanChangeGameMode()) return ShowFinishHandPrompt();
    if (FullGameResponder::IsFullGame())
        APIInterface::LoadMother();
    else
        PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneLoginOpen>(0);
}

void InGameUIManager::ShowFinishHandPrompt() {
    if (!options.isPhone) {
        prompt.Stop();
        prompt = Start(PromptToFinishHand());
    } else if (Alerts::instance) {
        Alerts::instance->ShowAlert(finishHandText, false);
    }
}

engine::Routine InGameUIManager::PromptToFinishHand() {
    if (!finishHandPrompt) co_return;
    finishHandPrompt->SetText(finishHandText);
    finishHandPrompt->Object().SetActive(true);
    co_await engine::Seconds(5);
    finishHandPrompt->Object().SetActive(false);
}

void InGameUIManager::SetButtonsInteractable(bool interactable) {
    for (const auto& button : {trainingButton, paytablesButton})
        if (button) button->SetInteractable(interactable);
    if (fullScreen) fullScreen->Object().isInteractable = interactable;
}

void InGameUIManager::Refresh() {
    const bool isGold = currentLoginLevel == UserAccessLevel::Gold;
    const bool isTraining = PlayMode::IsTraining();
    const bool isOnline = currentConnectionMode == ConnectionMode::Online;
    if (UserInfoInterface::instance) {
        if (isOnline && !CreditsInPlay::AreFree())
            UserInfoInterface::instance->SetOnlineGame();
        else
            UserInfoInterface::instance->SetOfflineGame();
    }
    if (Leaderboard::instance)
        Leaderboard::instance->SetShown(!isTraining &&
                                        (isGold || (isOnline && IsGoldOrSilver(currentLoginLevel))));
    if (fullScreen)
        fullScreen->Offer(((isGold && !isTraining) || IsOrmundUser()) &&
                          GetGameSize() == GameSize::NonWidescreen);

    Show(memberBtnGroup, currentLoginLevel != UserAccessLevel::Anon);
    Show(anonBtnGroup, currentLoginLevel == UserAccessLevel::Anon);
    const bool isDeveloper = APIInterface::GetUser().dev;
    const bool offersTraining =
        options.trainsDevelopersOnly ? isGold && isDeveloper : rounds.UseStoplight() || isDeveloper;
    Show(trainingButton, offersTraining && !IsOrmundUser());
    if (MobileGameUIController::instance)
        MobileGameUIController::instance->SetTrainingModeAvailable(offersTraining);
    Show(paytablesButton, options.isPhone || currentLoginLevel != UserAccessLevel::Basic || !offersTraining);
    Show(trainingModePanel, isTraining && !IsOrmundUser());
    Show(ormundUserOverlay, IsOrmundUser());

    const bool isTrainingHint = currentMenuMode == MenuMode::TrainingModeBasic;
    const bool isPaytablesHint = currentMenuMode == MenuMode::PaytablesBasic;
    ShowOffer(trainingModeBasicContent, isTrainingHint);
    ShowOffer(paytablesBasicContent, isPaytablesHint);
    Show(basicContentWidescreenBg, isTrainingHint || isPaytablesHint);
    const bool canExit = isTraining || isTrainingHint;
    const char* training = options.isPhone ? "Training Mode" : "Training\n Mode";
    if (options.trainsDevelopersOnly) training = canExit ? "Training" : "Training Mode";
    for (const auto& text : trainingButtonTexts) Write(text, canExit, training);
    Write(paytableButtonText, isPaytablesHint || currentMenuMode == MenuMode::Paytables,
          options.isPhone ? "Pay Tables" : "Pay\n Tables");
}

}  // namespace casino
