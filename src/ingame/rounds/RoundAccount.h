// What the shell counts of a player's rounds: for the players' club, towards the limit for
// guests and towards the prompt for a review.
#pragma once

#include "ingame/rounds/RoundSource.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class RoundAccount {
public:
    // So many rounds a guest may play before being invited to join.
    static constexpr int MAX_ANON_HANDS = 100;

    RoundAccount(RoundSource& rounds, bool checksAfterWins)
        : rounds(rounds), checksAfterWins(checksAfterWins) {}

    // Since somebody was last signed in on this device, or was invited to.
    static int GetTotalHandsDealtAsAnon();
    static void ResetTotalHandsPlayedAnon();

    // Only counts: nothing is posted or shown.
    void CountRound(UserAccessLevel level);
    void OnGameRoundBegin(UserAccessLevel level);
    void OnWinShown(UserAccessLevel level);
    void OnRoundEnds(UserAccessLevel level);

private:
    void Check(UserAccessLevel level);
    // Whether the members' wins count now, and this one is to be celebrated.
    static bool AreBigWinsCounted();
    bool IsBigWin() const;
    void AskForReview();
    static void MaxAnonHandsReached();

    RoundSource& rounds;
    const bool checksAfterWins;   // else after every round
    bool isPhotographed = false;  // the table of this round, for its big win
    int handsPlayedThisSession = 0;
};

}  // namespace casino
