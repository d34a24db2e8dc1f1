// Asks the service for what the lobby shows, and for what the operator sets for the whole app.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "webclient/records/LobbyRecords.h"

namespace casino {

class MotherAPI {
public:
    static inline engine::Event<const BigHitResponse&> onBigHitDownloaded;
    static inline engine::Event<const std::vector<TopScoreEntry>&> onTopScoresResponse;
    static inline engine::Event<const std::vector<HeroData>&> onHeroesDownloaded;
    static inline engine::Event<> onContestsResponse;
    static inline engine::Event<const ContestData&> onContestImageDownloaded;
    // The ids of the games that are hidden, and of those for gold members only.
    static inline engine::Event<const std::vector<int>&, const std::vector<int>&> onGameAvailability;
    // For the advert pacing and the side menu's links.
    static inline engine::Event<const SettingsResponse&> onSettings;
    static inline engine::Event<const GeoDataResponse&> onGeoDataRetrieved;

    // Where the next chat connection goes.
    static const std::string& ChatAddress();

    static void RequestBigHit();
    static void RequestTopScores();
    static void RequestHeroes();
    static void RequestContests();
    // Whether the service has yet to send any of these in this hour. RequestNews asks for those.
    static bool AreNewsDue();
    static void RequestNews();
    // Whether the service has named its contests, or is about to.
    static bool ContestsSet();
    // Fetches the pictures that the known contests still lack.
    static void FetchContestImages();
    // One of the lobby's pictures, which the device keeps for when it is offline. Empty after a failure. The
    // stored one comes at once, and the new one after it if the operator has replaced it.
    static void FetchPicture(const std::string& address,
                             const std::function<void(const engine::PictureRef&)>& handler);
    static void RequestSettings();
    static void RequestVersionDetails();
    // Whether the last answer was lost. Settings are requested with every record of the player, version
    // details once a run.
    static bool AreSettingsDue();
    static bool AreVersionDetailsDue();
    static void CheckIfCurrentVersionCritical();
    static void RequestGeoData();
    // The player's latest choice counts at once, whatever the service says, until the service has
    // accepted it.
    static void PostPrivacyOptionUpdate(bool allowPersonalised);
    static bool IsPrivacyOptionDue();
    static void RepeatPrivacyOptionUpdate();
    // A developer's request is not posted: the handler gets a refusal.
    static void PostSupportRequest(const std::string& category, const std::string& message,
                                   const std::string& deviceInfo,
                                   std::function<void(const SuccessValidationResponse&)> handler);
};

}  // namespace casino
