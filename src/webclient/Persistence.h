// The client's memory. Most records last for the run; credentials, the player's record and the device's key
// outlive it in the secret store, a few others in the plain preferences.
#pragma once

#include "engine/core/RunState.h"
#include "webclient/records/AccountRecords.h"
#include "webclient/records/GameRecords.h"
#include "webclient/records/LobbyRecords.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class Persistence {
public:
    enum class AuthMethod : uint8_t { Apple, Email, Facebook, None };

    // Settings that last for the run.
    struct Values {
        AuthMethod LastAuthMethod = AuthMethod::None;
        bool reviewPromptEnabled = false;
        int reviewPromptFrequency = 50;   // rounds in a session before the review prompt may appear
        int playerPointsUpdateCount = 5;  // deals between two posts of points
    };
    static Values& ForThisRun() { return engine::RunState<Values>(); }

    // Deletes everything that the device keeps for the app, whoever stored it, except for privacy choices.
    static void DeleteAll();

    // Replies of the service. Only successful ones are to be set; a blank Login says that nobody is signed
    // in. The pointers are null when there is nothing; the references are to a blank record then.
    static const BigHitResponse* BigHit();
    static void SetBigHit(const BigHitResponse& record);
    static const BigHitValidationResponse* BigHitValidation();
    static void SetBigHitValidation(const BigHitValidationResponse& record);
    static const HeroesResponse* Heroes();
    static void SetHeroes(const HeroesResponse& record);
    static ContestResponse& Contests();
    static void SetContests(const ContestResponse& record);
    static const LeaderboardResponse& Leaderboard();
    static void SetLeaderboard(const LeaderboardResponse& record);
    static const TopScoresResponse& TopScores();
    static void SetTopScores(const TopScoresResponse& record);
    static const LoginResponse& Login();
    static void SetLogin(const LoginResponse& record);

    // The game session. Setting one with the id 0 changes nothing.
    static SessionResponse& Session();
    static void SetSession(const SessionResponse& record);
    static void ClearSession();
    static const std::vector<ScoreUpdateRequest>& Rounds();
    // Written to the device at once.
    static void SetRounds(std::vector<ScoreUpdateRequest> rounds);

    // Storing invalid credentials forgets the ones kept so far, and the player's record too. Written to the
    // device at once: whoever has signed out stays signed out. False when that failed, as on a full disk.
    static const LoginRequest& LoginCredentials();
    static bool SetLoginCredentials(const LoginRequest& record);
    // Setting an unsuccessful record clears the memory only: the stored one comes back when it is next read.
    static const UserDetailsResponse& UserDetails();
    static void SetUserDetails(const UserDetailsResponse& record);

    // The preference that keeps the name that the sign-in form offers.
    static constexpr const char* lastLoginKey = "LastLoginUser";

    // Moves what the device keeps under one name to another. The caller has to save it, with the new name.
    static void RenameUser(const std::string& former, const std::string& name);

    // The preference that says whether this player refuses personalised adverts: 1 or 0. It is there only
    // until the service knows.
    static std::string UnheardChoiceKey(int player);

    // A new key for signing in without a name, which the service has never seen.
    static std::string NewKey();
    // The key that a guest is known by. Made when it is first asked for, and again after it has been deleted.
    static std::string VKey();
    static void DeleteVKey();

    static engine::PictureRef UserImage();
    static void SetUserImage(const engine::PictureRef& picture);
    // A new picture that the service has not accepted yet.
    static engine::PictureRef& TempUserImage();
    // A photographed big hit that waits for its upload.
    static std::string UserBigHit();
    static void SetUserBigHit(const std::string& text);

    static const VersionDetailsResponse* VersionDetails();
    static void SetVersionDetails(const VersionDetailsResponse* record);
    static const DataSharingSettings& DataConsent();
    static void SetDataConsent(const DataSharingSettings* record);
    static const GeoDataResponse& GeoData();
    static void SetGeoData(const GeoDataResponse* record);

    // As JPEG; empty for an empty picture.
    static std::string EncodeTextureAsBase64(const engine::PictureRef& picture);
    static engine::PictureRef ConvertBase64ToTexture(const std::string& base64);

    static void PersistDailyScore(const std::string& key, int score);
    static int RetrieveDailyScore(const std::string& key);
    // Whether the operator switches the trainer on for a game: 1, 0, or -1 when nothing was said.
    static void SetStoplightStatusForGame(int gameId, int status);
    static int GetStoplightStatusForGame(int gameId);
};

}  // namespace casino
