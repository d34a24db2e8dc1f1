// The web client as the rest of the app sees it, and its one long-lived object. It starts the client with the
// app, follows the player from scene to scene, and answers questions about the player and the service.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/scene/Scenes.h"
#include "foundation/ports/Account.h"
#include "webclient/GameAPI.h"
#include "webclient/MotherAPI.h"
#include "webclient/SignIn.h"
#include "webclient/records/AccountRecords.h"
#include "webclient/records/GameRecords.h"
#include "webclient/records/LobbyRecords.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

// What a notification can carry for the player who opens it.
enum class RewardType : uint8_t { Points, Credits, None };

class APIInterface : public engine::Component, public Account {
public:
    static inline engine::Ref<APIInterface> instance;

    // The link to the player's photo, and the preference that keeps it until the lobby opens.
    static constexpr const char* photoKey = "web_redirect=photo";

    static inline engine::Event<const ContestData&>& onContestImageDownloaded =
        MotherAPI::onContestImageDownloaded;
    // The daily score of the running game has changed.
    static inline engine::Event<int>& onDailyScore = GameAPI::onDailyScore;
    // The ids of the games that are hidden, and of those for gold members only.
    static inline engine::Event<const std::vector<int>&, const std::vector<int>&>& onGameAvailability =
        MotherAPI::onGameAvailability;
    // The operator has switched the trainer on or off for the running game.
    static inline engine::Event<>& onStoplightOverrideSaved = GameAPI::onStoplightOverrideSaved;
    // Somebody signs in with a Facebook profile that has no account yet: the lobby's sign-up form takes over.
    static inline engine::Event<const FacebookLoginSystem::FacebookUser&>& onFacebookRegistration =
        SignIn::onFacebookRegistration;

    // Whether the service knows the player, as a member or a guest. True even before the sign-in of this run:
    // the device remembers the player's record.
    static bool HasAccount();
    // The same, but only for members, not for guests.
    static bool IsUserLoggedIn();
    // That member's id, or 0.
    static int SignedInMember();
    // Whether the service has accepted the player in this run.
    static bool UserValid();
    static const UserDetailsResponse& GetUser();
    static const LoginRequest& GetLoginCredentials();
    static engine::PictureRef GetUserImage();
    static int GetPlayersClubTotal();
    static int GetPlayerPoints();

    // What the lobby shows; null or blank before the first reply.
    static const BigHitResponse* GetBigHit();
    static ContestResponse& GetContestResponse();
    static const LeaderboardResponse& GetLeaderboard();
    static const std::vector<TopScoreEntry>& RetrieveTopScores();

    // The running game. Its rounds are in RoundBook.
    static bool IsSessionValid();
    static bool AwaitingScoreResponse();
    // The game's id on the service; -1 without a game.
    static int GetActiveGameId();
    static void SetDailyScore(int score);
    static int GetDailyScore();
    static std::string DailyScoreKey();
    // The smallest win that is a big hit: for a whole round, and for one hand.
    static int GetScreenTotal();
    static int GetScreenHand();
    static void PostBigHitScreenshot(const std::string& base64, int gameId, bool isWidescreen, int win,
                                     bool debug);
    static bool HasStoplightOverride(int gameId);
    static bool UseStoplight(int gameId);

    // False when there is nothing to say or no dialog to say it in.
    static bool ShowUserAlert(const std::string& message, bool allowCancel = false);
    // Goes to the lobby once the player has read why.
    static void ShowUserAlert_KickoutToMenu(const std::string& message);
    static void ShowUserAlert_UpdateAppVersion(const std::string& message, const std::string& url,
                                               bool forceLock);
    static void LoadMother();
    static void NotifyGameAvailability(const std::vector<int>& hidden, const std::vector<int>& gold);
    static void CheckCriticalVersion();

    // Signs out after the last players'-club points have been posted, or given up by the player. Nothing
    // happens when nobody is signed in.
    static void AttemptLogout();

    static void DownloadTexture(const std::string& address,
                                std::function<void(const engine::PictureRef&)> handler);
    static void DownloadTextureWithIndex(const std::string& address, int index,
                                         std::function<void(const engine::PictureRef&, int)> handler);

    // Somebody opened a notification and claims what it carries.
    static void OnPayloadClaimed(RewardType type, int value);
    // The player has come back to the app.
    static void OnResume();
    // Follows the link that the app was opened with, kept as the preference "url".
    static void CheckForUrlSchemeData();
    // The link that the app was started by. It is followed when the lobby opens.
    static void StoreLaunchAddress(const std::string& address);

    // For the dialogs of the foundation.
    void Refresh() override;
    bool IsEmailConfirmed() const override;
    void LogOut(const std::function<void()>& whenGone) override;

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void ListWhatIsDue();
    void OnInitialConnectionSuccess();
    void OnSceneLoad(const std::string& scene, engine::SceneMode mode);
    void OnQuit();
    void OnLastPost(bool success, const std::function<void()>& whenGone);
    void StopWaitingForPost();

    std::vector<std::function<void()>> queuedActionsOnMotherLoad;
    bool PerformedInternalLogin = false;
    engine::Subscription lastPost;  // of points, before the player signs out
    engine::Subscription goneMeanwhile;
    engine::DelayedCall lastPostNotice;
};

}  // namespace casino
