// The game session, the posted rounds, and what the service knows of one game.
#pragma once

#include <chrono>

#include "foundation/catalogue/Game.h"
#include "webclient/records/Record.h"

namespace casino {

// A finished round. The device keeps it until the service has answered, without the token: each sign-in
// brings a new one.
struct ScoreUpdateRequest {
    int lmid = 0;
    std::string token;
    int gameId = 0;
    int64_t sessionId = 0;
    std::string day;
    int dealNum = 0, totalBet = 0, totalWin = 0;
    std::string encryptedString;

    int64_t NetWin() const { return int64_t{totalWin} - totalBet; }

    void ToForm(Form& form) const;
    void Describe(RecordFields& fields);
};

// Oldest first, whoever played them.
struct UnansweredRounds {
    std::vector<ScoreUpdateRequest> rounds;

    void Describe(RecordFields& fields) { fields("rounds", rounds); }
};

struct UploadBigHitRequest {
    int lmid = 0;
    std::string sessionToken;
    int gameId = 0;
    std::string base64Image, dealNum, totalWin;
    bool isWidescreen = false, debug = false;

    void ToForm(Form& form) const;
};

struct SessionResponse : APIResponse {
    int64_t sessionid = 0;
    int dealnum = 0;
    std::string credits, day;  // the day as yymmdd
    // The screen is photographed from these wins on: for one hand, and for a whole round.
    int screenHand = 0, screenTotal = 0;
    std::optional<int> dayscore;
    bool sessionValid = false;

    void Describe(RecordFields& fields);
    int Credits() const;
    // Nothing when the day is not a date.
    std::optional<std::chrono::year_month_day> SessionDay() const;
};

// A missing field means something different from one that is false or 0.
struct ScoreUpdateResponse : APIResponse {
    std::optional<bool> success;
    std::string message, msg;
    std::optional<int> permitted, bankroll, dayscore;

    void Describe(RecordFields& fields);
    bool IsRefused() const { return success == false; }
    bool IsValid() const { return permitted == 1; }
    bool IsNotPermitted() const { return permitted && !IsValid() && !IsRefused(); }
    bool IsBooked() const { return IsValid() && !IsRefused(); }
    const std::string& Message() const { return message.empty() ? msg : message; }
};

struct BigHitValidationResponse : SuccessValidationResponse {
    std::string shareUrl, url;

    void Describe(RecordFields& fields);
};

struct LeaderboardEntry {
    std::string name, score;
    int rank = 0;
    std::string profile_pic, veep;

    void Describe(RecordFields& fields);
    std::string Username() const;
    int Score() const;
    std::string ProfilePictureUrl() const;
};

struct LeaderboardResponse : SuccessValidationResponse {
    std::vector<LeaderboardEntry> leaders;
    std::string thedate;
    Game game = Game::Null;

    void Describe(RecordFields& fields);
    int LeaderCount() const { return static_cast<int>(leaders.size()); }
};

struct GameInfoResponse : SuccessValidationResponse {
    std::string desc;

    void Describe(RecordFields& fields);
};

// Whether the operator switches the strategy trainer on for a game.
struct StoplightResponse : SuccessValidationResponse {
    int training = 0;

    void Describe(RecordFields& fields);
};

}  // namespace casino
