#include "ingame/rounds/RoundFollowUp.h"

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "foundation/dialogs/AlertPanel.h"
#include "ingame/GamePanels.h"
#include "ingame/InGameUIManager.h"
#include "panels/ReviewPrompt.h"
#include "panels/UserInfoInterface.h"
#include "services/analytics/FirebaseListener.h"
#include "services/cloud/FirebaseDatabase.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"

namespace casino {

namespace {

constexpr const char* allHands = "totalHandsPlayed";
constexpr const char* anonymousHands = "totalHandsPlayedAnon";

void CountOne(const std::string& key) {
    engine::ThePreferences().SetInt(key, engine::ThePreferences().GetInt(key) + 1);
}

// Counted separately from the deals of the players' club: those stay until a post succeeds, and the profile
// would count them twice.
std::string ProfileDealsKey() {
    return fmt::format("DealsSinceLastProfilePost_{}", APIInterface::GetUser().lmid);
}

void PostDealsToProfile() {
    const int deals = engine::ThePreferences().GetInt(ProfileDealsKey());
    if (deals > 0 && FirebaseDatabase::SetDeals(deals)) engine::ThePreferences().Delete(ProfileDealsKey());
}

}  // namespace

int RoundFollowUp::GetTotalHandsDealtAsAnon() { return engine::ThePreferences().GetInt(anonymousHands); }
void RoundFollowUp::ResetTotalHandsPlayedAnon() { engine::ThePreferences().Delete(anonymousHands); }

void RoundFollowUp::CountRound(UserAccessLevel level) {
    CountOne(allHands);
    if (level == UserAccessLevel::Anon) CountOne(anonymousHands);
    if (rounds.IsPlayingBonus()) return;
    PlayerPointsAPI::AddToPlayerPointsIfAllowed(1);
    PlayerPointsAPI::AddToDealsSinceLastPost(1);
    if (level != UserAccessLevel::Anon) CountOne(ProfileDealsKey());
}

void RoundFollowUp::OnGameRoundBegin(UserAccessLevel level) {
    isPhotographed = false;
    const int dealsBefore = PlayerPointsAPI::GetDealsSinceLastPost();
    CountRound(level);
    const bool isPostDue =
        level != UserAccessLevel::Anon && dealsBefore >= Persistence::ForThisRun().playerPointsUpdateCount;
    if (isPostDue && PlayerPointsAPI::PostStats()) PostDealsToProfile();

    if (PlayMode::IsTraining() || !APIInterface::IsSessionValid()) return;
    // The score that the round will come to if it wins nothing.
    if (level == UserAccessLevel::Gold && !rounds.IsPlayingBonus() && UserInfoInterface::instance)
        UserInfoInterface::instance->UpdateDailyScore(APIInterface::GetDailyScore() - rounds.GetTotalBet());
}

void RoundFollowUp::OnWinShown(UserAccessLevel level) {
    if (checksAfterWins) {
        CelebrateBigWin(level);
        return Check(level);
    }
    // Free games clear the table for the next one before the round ends.
    if (level == UserAccessLevel::Anon || !rounds.IsPlayingBonus() || !IsBigWin()) return;
    BigWinPanel::instance->PhotographTable(rounds.GetRevealTime());
    isPhotographed = true;
}

void RoundFollowUp::OnRoundPaid(UserAccessLevel level) {
    if (!checksAfterWins && !RoundBook::IsPlayingUnseen()) CelebrateBigWin(level);
}

void RoundFollowUp::OnRoundEnds(UserAccessLevel level) {
    if (checksAfterWins) return;
    FirebaseListener::OnGameHandFinished();
    Check(level);
}

bool RoundFollowUp::AreBigWinsCounted() {
    return !PlayMode::IsTraining() && APIInterface::GetScreenTotal() > 0;
}

bool RoundFollowUp::IsBigWin() const {
    return AreBigWinsCounted() && BigWinPanel::instance &&
           rounds.IsBigWin(APIInterface::GetScreenTotal(), APIInterface::GetScreenHand());
}

void RoundFollowUp::CelebrateBigWin(UserAccessLevel level) {
    if (level == UserAccessLevel::Anon || !IsBigWin()) return;
    // Soon after the pay, the service has usually answered, and the table's buttons are lit again.
    const double revealTime = checksAfterWins ? 0 : 0.3;
    BigWinPanel::instance->OnBigWinAwarded({.winnings = rounds.GetWinnings(),
                                            .debug = APIInterface::GetUser().dev,
                                            .isPhotographed = isPhotographed,
                                            .revealTime = revealTime});
}

void RoundFollowUp::Check(UserAccessLevel level) {
    if (level == UserAccessLevel::Anon) {
        const int limit = checksAfterWins ? MAX_ANON_HANDS + 1 : MAX_ANON_HANDS;
        if (GetTotalHandsDealtAsAnon() >= limit) MaxAnonHandsReached();
        return;
    }
    if (AreBigWinsCounted() || !checksAfterWins) AskForReview();
}

void RoundFollowUp::MaxAnonHandsReached() {
    ResetTotalHandsPlayedAnon();
    AlertPanel::NotifySignInRequired(true);
}

void RoundFollowUp::AskForReview() {
    if (!Persistence::ForThisRun().reviewPromptEnabled) return;
    if (PlayersClub::instance && PlayersClub::instance->HasReviewed()) return;
    ++handsPlayedThisSession;
    ReviewPrompt* prompt = ReviewPrompt::instance;
    if (handsPlayedThisSession < Persistence::ForThisRun().reviewPromptFrequency ||
        (prompt && prompt->HasPromptedForReview()))
        return;
    // The question would cover the celebration of a big win, and can wait for another round.
    if (BigWinPanel::instance && BigWinPanel::instance->IsCelebrating()) return;
    handsPlayedThisSession = 0;
    if (prompt)
        prompt->Show([](int stars, const std::string& comment) {
            InGameUIManager::OnUserFeedbackSubmitted.Raise(stars, comment);
        });
}

}  // namespace casino
