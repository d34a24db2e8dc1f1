// Players'-club points: earned on the device, one a round, and handed to the service in batches. The counters
// belong to the player who is signed in.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace casino {

class PlayerPointsAPI {
public:
    // A post has been answered, or has failed.
    static inline engine::Event<bool> OnStatsUpdate;
    // The shown points have changed.
    static inline engine::Event<int> onPointsUpdated;

    // What the player sees: the service's balance, and what it has not heard of yet.
    static int GetPlayerPoints();
    static int GetServerPoints();
    static void SetServerPoints(int points);
    // The service has granted or taken points that were not played for.
    static void AddToServerPoints(int amount);
    static int GetMaxPlayerPoints();
    static void SetMaxPlayerPoints(int points);

    static int GetPointsSinceLastPost();
    static void AddToPointsSinceLastPost(int points);
    static void ResetPointsSinceLastPost();
    // The player has gone. Points that are not posted wait for their next sign-in, if there can be one.
    static void OnPlayerGone(bool mayReturn);
    // Only below the maximum.
    static void AddToPlayerPointsIfAllowed(int points);

    // The player signs in with another name from now on.
    static void RenameUser(const std::string& former, const std::string& name);

    static int GetDealsSinceLastPost();
    static void AddToDealsSinceLastPost(int amount);
    static void ResetDealsSinceLastPost();
    static int GetSavedPlayersClubTotal();

    static bool IsLoggedIn();
    static bool IsUpdatingServer();
    // At the day's maximum too, with nothing to post: the service says when a new day has begun.
    static bool ShouldPostStats();
    // When there is something to post and somebody to hear it. Says whether it was sent.
    static bool PostStats();
    // Posts also nothing, to learn the balance. False when nobody is signed in; otherwise OnStatsUpdate
    // follows.
    static bool PostPlayerPointsUpdate();
    // The service takes no points of this player. Perhaps the sign-in has expired, and once it is renewed
    // they are to be posted again; else the handler tells OnStatsUpdate of the failure.
    static inline engine::Event<> onNotAccepted;
    // Without the balance and its maximum no round earns a point.
    static bool IsBalanceDue();
};

}  // namespace casino
