#include "webclient/APIInterface.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceBrowser.h"
#include "engine/devices/DeviceLife.h"
#include "engine/net/Http.h"
#include "engine/store/Preferences.h"
#include "foundation/App.h"
#include "foundation/Counted.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "foundation/ports/LobbyForms.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/DueList.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/RoundBook.h"
#include "webclient/RoundQueue.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

REGISTER_COMPONENT(APIInterface);

namespace {

constexpr const char* linkKey = "url";
constexpr const char* signingOut = "Signing out...";

int SceneIndex() { return App::IndexOfScene(engine::TheScenes().Active()); }

// In a game, points are posted every few rounds anyway.
bool ArePointsDue() {
    return PlayerPointsAPI::IsBalanceDue() ||
           (App::IsMotherScene(SceneIndex()) && PlayerPointsAPI::GetPointsSinceLastPost() > 0);
}

}  // namespace

void APIInterface::OnWake() {
    instance = this;
    Account::instance = this;
    engine::TheWorld().KeepAcrossScenes(Object());
    NetworkRequest::Build(Object());
    Connection::Initialise(Object());
}

void APIInterface::OnEnable() {
    Listen(engine::TheScenes().OnLoaded, &APIInterface::OnSceneLoad);
    Listen(engine::TheScenes().OnReplacing, [] { RoundBook::PlayToEnd(); });
    // These let a part of the client reach another part that is built on it.
    Listen(Connection::onFirstAnswer, &APIInterface::OnInitialConnectionSuccess);
    Listen(Connection::onAnswer, [] {
        SignIn::Continue();
        DueList::onTurn.Raise();
    });
    ListWhatIsDue();
    Listen(GameAPI::onSessionRequested, RoundBook::OnSessionRequested);
    Listen(GameAPI::onSessionOpened, RoundBook::OnSessionOpened);
    Listen(GameAPI::onNotAccepted, [](const std::function<void()>& ifItCounts) {
        SignIn::Verify([ifItCounts](SignIn::Verdict verdict) {
            if (verdict == SignIn::Verdict::Counts) ifItCounts();
        });
    });
    Listen(PlayerPointsAPI::onNotAccepted, [] {
        SignIn::Verify([](SignIn::Verdict verdict) {
            if (verdict != SignIn::Verdict::Renewed || !PlayerPointsAPI::PostPlayerPointsUpdate())
                PlayerPointsAPI::OnStatsUpdate.Raise(false);
        });
    });
    Listen(Messenger::On<MessengerMessageType::LeaderboardsRetrieved>(),
           [](bool) { RoundBook::FollowDate(); });
    Listen(RoundQueue::onReply, RoundBook::OnReply);
    Listen(RoundBook::onSessionEnded, CreditsInPlay::Follow);
    Listen(FacebookLoginSystem::onChoice, SignIn::Cancel);
    Listen(FacebookLoginSystem::onProfile, SignIn::WithFacebook);
    Listen(SignIn::onLogin, UserAPI::OnLogin);
    Listen(engine::DeviceLife::OnResume, OnResume);
    // The player may have become a gold member in the browser. Nothing depends on this event, since not every
    // browser takes the focus.
    Listen(engine::DeviceBrowser::OnReturn,
           [](bool isFirst) { isFirst ? SignIn::RequestRecord() : SignIn::LookForNewLevel(); });
    Listen(engine::DeviceLife::OnQuit, &APIInterface::OnQuit);
}

// Other modules add their own requests. The first two decide for themselves whether they are due.
void APIInterface::ListWhatIsDue() {
    Listen(DueList::onTurn, RoundQueue::PostNext);
    Listen(DueList::onTurn, GameAPI::AttemptReuploadOfStoredBigHit);
    const std::pair<bool (*)(), void (*)()> entries[]{
        {SignIn::IsRecordDue, SignIn::RequestRecord},
        {ArePointsDue, [] { PlayerPointsAPI::PostPlayerPointsUpdate(); }},
        {MotherAPI::IsPrivacyOptionDue, MotherAPI::RepeatPrivacyOptionUpdate},
        {UserAPI::IsConfirmationDue, UserAPI::EmailConfirmationRequired},
        {UserAPI::IsUserImageDue, [] { UserAPI::DownloadUserImage(GetUser().AvatarURL()); }},
        {MotherAPI::AreVersionDetailsDue, MotherAPI::RequestVersionDetails},
        {MotherAPI::AreSettingsDue, MotherAPI::RequestSettings},
        {GameAPI::IsDateDue, [] { GameAPI::RequestLeaderboard(GetActiveGameId()); }}};
    for (const auto& [isDue, ask] : entries) Listen(DueList::onTurn, DueList::Entry(isDue, ask));
}

// What does not get through now is posted in the next run, which waits a second for this one to end.
void APIInterface::OnQuit() {
    if (RoundBook::PlayToEnd()) engine::TheHttp().Await(std::chrono::milliseconds(500));
}

// A scene that opens over the game does not end its session.
void APIInterface::OnSceneLoad(const std::string& scene, engine::SceneMode mode) {
    if (mode == engine::SceneMode::Replace) GameAPI::ClearSession();
    if (App::IndexOfScene(scene) != App::GetSceneIndex(App::Scenes::Mother)) return;
    for (const auto& action : std::exchange(queuedActionsOnMotherLoad, {})) action();
    if (std::exchange(PerformedInternalLogin, true)) return;
    UserAPI::LoginInternally();
    // Once the lobby has started.
    After(0, CheckForUrlSchemeData);
}

void APIInterface::OnInitialConnectionSuccess() {
    if (SceneIndex() >= 1)
        MotherAPI::RequestVersionDetails();
    else
        queuedActionsOnMotherLoad.push_back(MotherAPI::RequestVersionDetails);
}

void APIInterface::OnResume() {
    CheckForUrlSchemeData();
    if (HasAccount())
        UserAPI::PostUserDetailsRequest();
    else
        UserAPI::PostLoginFromStoredCredentials();
}

void APIInterface::StoreLaunchAddress(const std::string& address) {
    engine::ThePreferences().SetText(linkKey, address);
}

void APIInterface::CheckForUrlSchemeData() {
    const std::string link = engine::ThePreferences().GetText(linkKey);
    if (link.empty()) return;
    engine::ThePreferences().Delete(linkKey);
    if (link.find("web_redirect=signup") != link.npos) {
        LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::SignUp);
    } else if (link.find(photoKey) != link.npos) {
        if (LobbyForms::instance) return LobbyForms::instance->OpenPhotoCrop();
        // The lobby looks for this when it starts.
        engine::ThePreferences().SetInt(photoKey, 1);
        LoadMother();
    }
}

void APIInterface::OnPayloadClaimed(RewardType type, int value) {
    engine::log::Info("On Payload Claimed {} Val {}", engine::EnumName(type), value);
    if (type == RewardType::Points && value > 0) PlayerPointsAPI::AddToPointsSinceLastPost(value);
}

bool APIInterface::HasAccount() { return GetUser().lmid != 0; }
bool APIInterface::IsUserLoggedIn() { return HasAccount() && !GetUser().IsAnon(); }
int APIInterface::SignedInMember() { return IsUserLoggedIn() ? GetUser().lmid : 0; }
bool APIInterface::UserValid() { return Persistence::Login().IsSignedIn(); }
const UserDetailsResponse& APIInterface::GetUser() { return Persistence::UserDetails(); }
const LoginRequest& APIInterface::GetLoginCredentials() { return Persistence::LoginCredentials(); }
engine::PictureRef APIInterface::GetUserImage() { return Persistence::UserImage(); }
int APIInterface::GetPlayersClubTotal() { return PlayerPointsAPI::GetSavedPlayersClubTotal(); }
int APIInterface::GetPlayerPoints() { return PlayerPointsAPI::GetPlayerPoints(); }

const BigHitResponse* APIInterface::GetBigHit() { return Persistence::BigHit(); }
ContestResponse& APIInterface::GetContestResponse() { return Persistence::Contests(); }
const LeaderboardResponse& APIInterface::GetLeaderboard() { return Persistence::Leaderboard(); }
const std::vector<TopScoreEntry>& APIInterface::RetrieveTopScores() {
    return Persistence::TopScores().topscores;
}

bool APIInterface::IsSessionValid() { return GameAPI::IsSessionValid(); }
bool APIInterface::AwaitingScoreResponse() { return RoundBook::IsAwaitingAnswer(); }

int APIInterface::GetActiveGameId() { return GameAPI::GetActiveGameId(); }
std::string APIInterface::DailyScoreKey() { return GameAPI::DailyScoreKey(); }
int APIInterface::GetDailyScore() { return Persistence::RetrieveDailyScore(DailyScoreKey()); }
void APIInterface::SetDailyScore(int score) { GameAPI::SetDailyScore(score); }

int APIInterface::GetScreenTotal() { return Persistence::Session().screenTotal; }
int APIInterface::GetScreenHand() { return Persistence::Session().screenHand; }
void APIInterface::PostBigHitScreenshot(const std::string& base64, int gameId, bool isWidescreen, int win,
                                        bool debug) {
    GameAPI::PostBigHitScreenshot(base64, isWidescreen, win, gameId, debug);
}

bool APIInterface::HasStoplightOverride(int gameId) {
    return Persistence::GetStoplightStatusForGame(gameId) != -1;
}
bool APIInterface::UseStoplight(int gameId) { return Persistence::GetStoplightStatusForGame(gameId) == 1; }

bool APIInterface::ShowUserAlert(const std::string& message, bool allowCancel) {
    return Notices::Show(message, allowCancel);
}
void APIInterface::ShowUserAlert_KickoutToMenu(const std::string& message) { Notices::ShowAndLeave(message); }
void APIInterface::ShowUserAlert_UpdateAppVersion(const std::string& message, const std::string& url,
                                                  bool forceLock) {
    if (Alerts::instance) Alerts::instance->OpenUpdateAppVersionAlert(message, url, forceLock);
}

void APIInterface::LoadMother() { Notices::GoToLobby(); }

void APIInterface::NotifyGameAvailability(const std::vector<int>& hidden, const std::vector<int>& gold) {
    onGameAvailability.Raise(hidden, gold);
}

void APIInterface::CheckCriticalVersion() { MotherAPI::CheckIfCurrentVersionCritical(); }

void APIInterface::AttemptLogout() {
    if (instance) instance->LogOut([] {});
}

void APIInterface::DownloadTexture(const std::string& address,
                                   std::function<void(const engine::PictureRef&)> handler) {
    NetworkRequest::SendGetTextureRequest(address, std::move(handler));
}

void APIInterface::DownloadTextureWithIndex(const std::string& address, int index,
                                            std::function<void(const engine::PictureRef&, int)> handler) {
    NetworkRequest::SendGetTextureRequest(
        address, [index, handler = std::move(handler)](const engine::PictureRef& picture) {
            if (handler) handler(picture, index);
        });
}

void APIInterface::Refresh() { UserAPI::PostUserDetailsRequest(); }
bool APIInterface::IsEmailConfirmed() const { return GetUser().UserConfirmedEmail(); }

void APIInterface::LogOut(const std::function<void()>& whenGone) {
    if (!HasAccount()) return whenGone();
    if (PlayerPointsAPI::GetPointsSinceLastPost() < 1) return SignIn::LogOut(whenGone);
    StopWaitingForPost();
    lastPost = PlayerPointsAPI::OnStatsUpdate.Add(
        this, [this, whenGone](bool success) { OnLastPost(success, std::function(whenGone)); });
    // The service may sign the player out first, if it no longer knows the password.
    goneMeanwhile = UserAPI::onLogout.Add(this, [this, whenGone] {
        engine::TheWorld().AtEndOfFrame(whenGone);
        StopWaitingForPost();
    });
    lastPostNotice = After(0.5, [] {
        if (Alerts::instance) Alerts::instance->ShowWait(signingOut);
    });
    SignIn::Await([] {
        if (!PlayerPointsAPI::PostPlayerPointsUpdate()) PlayerPointsAPI::OnStatsUpdate.Raise(false);
    });
}

void APIInterface::StopWaitingForPost() {
    lastPost.End();
    goneMeanwhile.End();
    lastPostNotice.Cancel();
    if (Alerts::instance) Alerts::instance->Withdraw(signingOut);
}

void APIInterface::OnLastPost(bool success, const std::function<void()>& whenGone) {
    StopWaitingForPost();
    if (success) return LogOut(whenGone);
    const auto leave = [whenGone] {
        PlayerPointsAPI::ResetPointsSinceLastPost();
        SignIn::LogOut(whenGone);
    };
    if (!Alerts::instance) return leave();
    const int points = PlayerPointsAPI::GetPointsSinceLastPost();
    Alerts::instance->Ask(
        fmt::format("Something went wrong and we couldn't post your {}. If you continue to log off, you "
                    "will lose the {}. Continue?",
                    Counted(points, "players' club point"), points == 1 ? "point" : "points"),
        {}, leave);
}

}  // namespace casino
