// Books the rounds of the running game, keno or poker. A round that was begun on the operator's balance
// reaches the operator's book exactly once, however it ends, unless the process is killed before that: then
// it never began. A game tells only this:
//
//     RoundBook::Stake(bet);        // with every bet that leaves the credits; the first begins the round
//     RoundBook::Finish(totalWin);  // then it waits for RunningGame::FinishServerConnectionState
//
// When the player leaves in between, the book lets the game play on unseen, with the answers of
// DefaultAnswer.
#pragma once

#include "engine/core/Event.h"

namespace casino {

struct ScoreUpdateRequest;
struct ScoreUpdateResponse;
struct SessionResponse;

class RoundBook {
public:
    // Begins a round unless one is open, and adds to its bet; a free game stakes 0. Whether the round is
    // posted is decided when it begins.
    static void Stake(int amount);
    static bool IsRoundOpen();
    // Closes the round. FinishServerConnectionState follows once: before this returns when the round is not
    // posted or is played unseen, else with the service's answer or after a few seconds without one.
    static void Finish(int totalWin);
    // A round has ended, posted or not. What the game keeps for the next one goes into the secret store now,
    // unsaved: a posted round is saved there at once, and so both outlive a kill, or neither.
    static inline engine::Event<> OnRoundEnds;
    static bool IsAwaitingAnswer();
    // The player has left. Nothing outside the game's scene moves, or should be told of the round.
    static bool IsPlayingUnseen();

    // The player has a balance with the operator and a session to post rounds in.
    static bool HasBalance();
    static constexpr const char* scoreNotStored = "Updating daily score failed. Activating offline credits.";
    // The book has ended the session at the table.
    static inline engine::Event<> onSessionEnded;
    // Puts that balance into the game, unless a round is open.
    static void ShowBalance();

    // The rest is for the web client.

    static bool IsGamePlaying();
    // Plays the game to its rest and queues its rounds; false when there was nothing to play. Only between
    // two frames, and when the game's scene is about to go.
    static bool PlayToEnd();
    // The player is about to sign out. A round that is being played is played to its end, and the lobby
    // follows.
    static void OnPlayerLeaving();
    static void OnSessionRequested();
    static void OnSessionOpened(const SessionResponse& session);
    // A session belongs to one day. When the leaderboard bears another date than at its opening, the next one
    // is opened, unless a round is being played.
    static void FollowDate();
    static void OnReply(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply);
};

}  // namespace casino
