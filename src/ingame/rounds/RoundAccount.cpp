#include "ingame/rounds/RoundAccount.h"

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

int RoundAccount::GetTotalHandsDealtAsAnon() { return engine::ThePreferences().GetInt(anonymousHands); }
void RoundAccount::ResetTotalHandsPlayedAnon() { engine::ThePreferences().Delete(anonymousHands); }

void RoundAccount::CountRound(UserAccessLevel level) {
    CountOne(allHands);
    if (level == UserAccessLevel::Anon) CountOne(anonymousHands);
    if (rounds.IsPlayingBonus()) return;
    PlayerPointsAPI::AddToPlayerPointsIfAllowed(1);
    PlayerPointsAPI::AddToDealsSinceLastPost(1);
    if (level != UserAccessLevel::Anon) CountOne(ProfileDealsKey());
}

void RoundAccount::OnGameRoundBegin(UserAccessLevel level) {
    isPhotographed = false;
    const int dealsBefore = PlayerPointsAPI::GetDealsSinceLastPost();
    CountRound(level);
    const bool isPostDue =
        level != UserAccessLevel::Anon && dealsBefore >= Persistence::Run().playerPointsUpdateCount;
    if (isPostDue && PlayerPointsAPI::PostStats()) PostDealsToProfile();

    if (PlayMode::IsTraining() || !APIInterface::IsSessionValid()) return;
    // The score that the round will come to if it wins nothing.
    if (level == UserAccessLevel::Gold && !rounds.IsPlayingBonus() && UserInfoInterface::instance)
        UserInfoInterface::instance->UpdateDailyScore(APIInterface::GetDailyScore() - rounds.GetTotalBet());
}

void RoundAccount::OnWinShown(UserAccessLevel level) {
    if (checksAfterWins) {
        CelebrateBigWin(level, 0);
        return Check(level);
    }
    // Free games clear the table for the next one before the round ends.
    if (level == UserAccessLevel::Anon || !rounds.IsPlayingBonus() || !IsBigWin()) return;
    BigWinPanel::instance->PhotographTable(rounds.GetRevealTime());
    isPhotographed = true;
}

void RoundAccount::OnRoundPaid(UserAccessLevel level) {
    // By then the service has usually answered, and the table's buttons are lit again.
    constexpr double photographAfter = 0.3;
    if (!checksAfterWins && !RoundBook::IsPlayingUnseen()) CelebrateBigWin(level, photographAfter);
}

void RoundAccount::OnRoundEnds(UserAccessLevel level) {
    if (checksAfterWins) return;
    FirebaseListener::OnGameHandFinished();
    Check(level);
}

bool RoundAccount::AreBigWinsCounted() {
    return !PlayMode::IsTraining() && APIInterface::GetScreenTotal() > 0;
}

bool RoundAccount::IsBigWin() const {
    return AreBigWinsCounted() && BigWinPanel::instance &&
           rounds.IsBigWin(APIInterface::GetScreenTotal(), APIInterface::GetScreenHand());
}

void RoundAccount::CelebrateBigWin(UserAccessLevel level, double revealTime) {
    if (level == UserAccessLevel::Anon || !IsBigWin()) return;
    BigWinPanel::instance->OnBigWinAwarded({.winnings = rounds.GetWinnings(),
                                            .debug = APIInterface::GetUser().dev,
                                            .isPhotographed = isPhotographed,
                                            .revealTime = revealTime});
}

void RoundAccount::Check(UserAccessLevel level) {
    if (level == UserAccessLevel::Anon) {
        const int limit = checksAfterWins ? MAX_ANON_HANDS + 1 : MAX_ANON_HANDS;
        if (GetTotalHandsDealtAsAnon() >= limit) MaxAnonHandsReached();
        return;
    }
    if (AreBigWinsCounted() || !checksAfterWins) AskForReview();
}

void RoundAccount::MaxAnonHandsReached() {
    ResetTotalHandsPlayedAnon();
    AlertPanel::NotifySignInRequired(true);
}

void RoundAccount::AskForReview() {
    if (!Persistence::Run().reviewPromptEnabled) return;
    if (PlayersClub::instance && PlayersClub::instance->HasReviewed()) return;
    ++handsPlayedThisSession;
    ReviewPrompt* prompt = ReviewPrompt::instance;
    if (handsPlayedThisSession < Persistence::Run().reviewPromptFrequency ||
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
