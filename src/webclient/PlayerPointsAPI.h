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

    // What the player sees: the service's balance, plus the points that it has not heard of yet.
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
    // Called when the player has signed out. Points that are not posted wait for the next sign-in; if there
    // cannot be one, they are dropped.
    static void OnPlayerGone(bool mayReturn);
    // Adds the points only if the player is below the maximum.
    static void AddToPlayerPointsIfAllowed(int points);

    // Moves the counters to the name that the player signs in with from now on.
    static void RenameUser(const std::string& former, const std::string& name);

    static int GetDealsSinceLastPost();
    static void AddToDealsSinceLastPost(int amount);
    static void ResetDealsSinceLastPost();
    static int GetSavedPlayersClubTotal();

    static bool IsLoggedIn();
    static bool IsUpdatingServer();
    // True even at the day's maximum, when there is nothing to post: only the service can say that a new day
    // has begun.
    static bool ShouldPostStats();
    // Posts if there is something to post, somebody is signed in and the service can be reached. Returns
    // whether it has posted.
    static bool PostStats();
    // Posts even when there are no points, to learn the balance. False when nobody is signed in; otherwise
    // OnStatsUpdate follows.
    static bool PostPlayerPointsUpdate();
    // The service accepts no points from this player. Perhaps the sign-in has expired: once it is renewed,
    // the handler is to post them again. Otherwise the handler raises OnStatsUpdate with the failure.
    static inline engine::Event<> onNotAccepted;
    // Whether the service has to be asked for the balance. Without it and its maximum no round earns a point.
    static bool IsBalanceDue();
};

}  // namespace casino
