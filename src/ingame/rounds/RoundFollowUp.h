// What a player's rounds lead to around the game: points for the players' club, the celebration of a big win,
// the prompt for a review, and for a guest the invitation to join.
#pragma once

#include "ingame/rounds/RoundSource.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class RoundFollowUp {
public:
    // How many rounds a guest may play before being invited to join; on a keno phone, one more.
    static constexpr int MAX_ANON_HANDS = 100;

    RoundFollowUp(RoundSource& rounds, bool checksAfterWins)
        : rounds(rounds), checksAfterWins(checksAfterWins) {}

    // How many rounds guests have played since a member was last signed in, or a guest invited to join.
    static int GetTotalHandsDealtAsAnon();
    static void ResetTotalHandsPlayedAnon();

    // Only counts: nothing is posted or shown.
    void CountRound(UserAccessLevel level);
    void OnGameRoundBegin(UserAccessLevel level);
    void OnWinShown(UserAccessLevel level);
    // All is won and paid, but the service may have yet to answer.
    void OnRoundPaid(UserAccessLevel level);
    void OnRoundEnds(UserAccessLevel level);

private:
    void Check(UserAccessLevel level);
    // Whether big wins count now: not in training, nor before the service has said how big they are.
    static bool AreBigWinsCounted();
    bool IsBigWin() const;
    void CelebrateBigWin(UserAccessLevel level);
    void AskForReview();
    static void MaxAnonHandsReached();

    RoundSource& rounds;
    const bool checksAfterWins;   // calls Check when a win has been shown, else when a round ends
    bool isPhotographed = false;  // the table of this round, for its big win
    int handsPlayedThisSession = 0;
};

}  // namespace casino
