// Books the rounds of the running game, keno or poker. A round that was begun on the player's balance with
// the operator reaches the operator's book exactly once, however it ends, unless the process is killed before
// that: then it is as if it had never begun. A game has to say only this:
//
//     RoundBook::Stake(bet);        // with every bet that leaves the credits; the first begins the round
//     RoundBook::Finish(totalWin);  // then it waits for RunningGame::FinishServerConnectionState
//
// When the player leaves in between, the book lets the game play on unseen, and DefaultAnswer answers in the
// player's place.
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
    // posted or is played unseen, otherwise with the service's answer or after a few seconds without one.
    static void Finish(int totalWin);
    // A round has ended, posted or not. What the game keeps for the next one is to be put into the secret
    // store now, but not saved: a posted round is saved there right afterwards, so that if the process is
    // killed, either both survive or neither.
    static inline engine::Event<> OnRoundEnds;
    static bool IsAwaitingAnswer();
    // Whether the player has left and the game plays on. Nothing outside its scene moves then, or should be
    // told of the round.
    static bool IsPlayingUnseen();

    // Whether the player has a balance with the operator and a session to post rounds in.
    static bool HasBalance();
    static constexpr const char* scoreNotStored = "Updating daily score failed. Activating offline credits.";
    // The book has ended the session at the table.
    static inline engine::Event<> onSessionEnded;
    // Puts the player's balance with the operator into the game, unless a round is open.
    static void ShowBalance();

    // The rest is for the web client.

    static bool IsGamePlaying();
    // Plays the game until it comes to rest, and queues its rounds; false when there was nothing to play.
    // Call it only between two frames, when the game's scene is about to close.
    static bool PlayToEnd();
    // The player is about to sign out. A round in progress is played to its end, and the lobby opens.
    static void OnPlayerLeaving();
    static void OnSessionRequested();
    static void OnSessionOpened(const SessionResponse& session);
    // A session belongs to one day. When the leaderboard's date has changed since the session was opened, the
    // next one is opened, unless a round is being played.
    static void FollowDate();
    static void OnReply(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply);
};

}  // namespace casino
