#include "webclient/PlayerPointsAPI.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/RunState.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "webclient/Persistence.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/Connection.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

struct PointsState {
    bool isUpdatingServer = false;
    int poster = 0;  // whose points are on their way
    // The service has sent the balance since this player signed in. An outdated one does not count.
    bool isBalanceKnown = false;
    // Since the last post left, a reward or a redemption has been answered. The balance that the post brings may
    // be older.
    bool hasBalanceChanged = false;
};
PointsState& ThePoints() { return engine::RunState<PointsState>(); }

// One of the counters of one player, kept across runs.
class Counter {
public:
    Counter(const std::string& user, const char* name) : key(user + name) {}

    operator int() const { return engine::ThePreferences().GetInt(key); }
    bool IsThere() const { return engine::ThePreferences().Has(key); }
    void operator=(int value) const { engine::ThePreferences().SetInt(key, value); }
    void operator+=(int amount) const { *this = engine::ToMoney(int64_t{*this} + amount); }
    void MoveTo(const Counter& other) const {
        if (IsThere())
            other = int{*this};
        else
            engine::ThePreferences().Delete(other.key);
        engine::ThePreferences().Delete(key);
    }

private:
    std::string key;
};

// Points leave the device in three steps, so that none is lost or counted twice when a reply does not arrive,
// whatever happens meanwhile: they are earned, then posted, then removed once the service has answered. If no
// answer comes, the service is asked by the post's number whether it booked them. If it does not know about
// numbers, the next balance has to show it.
struct Counters {
    explicit Counters(const std::string& user = Persistence::LoginCredentials().username)
        : earned(user, "PlayerPointsSinceLastPost"),
          posted(user, "PlayerPointsPosted"),
          balanceBefore(user, "PlayerPointsBeforePost"),
          balance(user, "serverPlayersClubPoints"),
          max(user, "playerPointsMax"),
          deals(user, "DealsSinceLastPlayerPointsPost"),
          total(user, "playersClubTotal"),
          number(user + "PlayerPointsPostNumber") {}

    Counter earned, posted, balanceBefore, balance, max, deals, total;
    std::string number;  // the key under which the post's number is kept
};

void RaisePointsUpdated() { PlayerPointsAPI::onPointsUpdated.Raise(PlayerPointsAPI::GetPlayerPoints()); }

void OnPlayerPointsUpdateResponse(const PlayerPointsUpdateResponse& reply, bool isQuestion) {
    ThePoints().isUpdatingServer = false;
    const bool isOutdated = reply.success && ThePoints().hasBalanceChanged;
    if (ThePoints().poster != Persistence::Login().lmid || (isQuestion && isOutdated)) {
        // Whoever is signed in now asks anew. Another player will ask later what became of this post.
        PlayerPointsAPI::PostPlayerPointsUpdate();
        return;
    }
    const Counters points;
    const auto movePostedTo = [&](const Counter& counter) {
        counter += points.posted;
        points.posted = 0;
        engine::ThePreferences().Delete(points.number);
    };
    if (!reply.success) {
        // Without an answer nobody knows whether the points were booked, and a refused question says nothing
        // about an earlier post.
        if (!reply.requestFailed && !isQuestion) movePostedTo(points.earned);
        RaisePointsUpdated();
        if (reply.requestFailed) return PlayerPointsAPI::OnStatsUpdate.Raise(false);
        return PlayerPointsAPI::onNotAccepted.Raise();
    }
    const bool isBooked =
        !isQuestion ||
        (reply.counted >= 0 ? reply.counted > 0 : reply.balance >= points.balanceBefore + points.posted);
    movePostedTo(isBooked ? points.balance : points.earned);
    if (!isOutdated) {
        points.balance = reply.balance;
        points.max = reply.max;
    }
    RaisePointsUpdated();
    ThePoints().isBalanceKnown = !isOutdated;
    if (isQuestion && points.earned > 0 && PlayerPointsAPI::PostPlayerPointsUpdate()) return;
    points.deals = 0;
    PlayerPointsAPI::OnStatsUpdate.Raise(true);
    if (isOutdated) PlayerPointsAPI::PostPlayerPointsUpdate();
}

}  // namespace

int PlayerPointsAPI::GetPlayerPoints() {
    return GetPointsSinceLastPost() + (IsLoggedIn() ? GetServerPoints() : 0);
}

int PlayerPointsAPI::GetServerPoints() { return Counters().balance; }
void PlayerPointsAPI::SetServerPoints(int points) {
    Counters().balance = points;
    RaisePointsUpdated();
}

void PlayerPointsAPI::AddToServerPoints(int amount) {
    ThePoints().hasBalanceChanged = true;
    const Counters points;
    points.balance += amount;
    points.balanceBefore += amount;
    if (points.max.IsThere()) points.max += amount;
    RaisePointsUpdated();
}

int PlayerPointsAPI::GetMaxPlayerPoints() {
    const Counters points;
    return points.max.IsThere() ? points.max : GetPlayerPoints();
}
void PlayerPointsAPI::SetMaxPlayerPoints(int points) { Counters().max = points; }

int PlayerPointsAPI::GetPointsSinceLastPost() {
    const Counters points;
    return points.earned + points.posted;
}
void PlayerPointsAPI::AddToPointsSinceLastPost(int points) {
    Counters().earned += points;
    RaisePointsUpdated();
}
void PlayerPointsAPI::ResetPointsSinceLastPost() { Counters().earned = 0; }
void PlayerPointsAPI::OnPlayerGone(bool mayReturn) {
    if (!mayReturn) {
        const Counters points;
        points.earned = 0;
        points.posted = 0;
        engine::ThePreferences().Delete(points.number);
        engine::ThePreferences().Save();
    }
    ThePoints().isBalanceKnown = false;
    SetServerPoints(0);
}
void PlayerPointsAPI::AddToPlayerPointsIfAllowed(int points) {
    if (GetPlayerPoints() < GetMaxPlayerPoints()) AddToPointsSinceLastPost(points);
}

void PlayerPointsAPI::RenameUser(const std::string& former, const std::string& name) {
    const Counters from(former), to(name);
    for (const auto counter : {&Counters::earned, &Counters::posted, &Counters::balanceBefore,
                               &Counters::balance, &Counters::max, &Counters::deals, &Counters::total})
        (from.*counter).MoveTo(to.*counter);
    engine::ThePreferences().SetText(to.number, engine::ThePreferences().GetText(from.number));
    engine::ThePreferences().Delete(from.number);
}

int PlayerPointsAPI::GetDealsSinceLastPost() { return Counters().deals; }
void PlayerPointsAPI::AddToDealsSinceLastPost(int amount) { Counters().deals += amount; }
void PlayerPointsAPI::ResetDealsSinceLastPost() { Counters().deals = 0; }
int PlayerPointsAPI::GetSavedPlayersClubTotal() { return Counters().total; }

bool PlayerPointsAPI::IsLoggedIn() { return Persistence::UserDetails().lmid != 0; }
bool PlayerPointsAPI::IsUpdatingServer() { return ThePoints().isUpdatingServer; }

bool PlayerPointsAPI::ShouldPostStats() {
    const int deals = GetDealsSinceLastPost();
    if (deals > 0 && deals == Persistence::ForThisRun().playerPointsUpdateCount) {
        engine::log::Info("Already posted these stats, posting ignored");
        return false;
    }
    if (GetPointsSinceLastPost() > 0 || GetPlayerPoints() >= GetMaxPlayerPoints()) return true;
    engine::log::Info("No points to post");
    return false;
}

bool PlayerPointsAPI::PostStats() {
    return Connection::IsConnected() && IsLoggedIn() && ShouldPostStats() && PostPlayerPointsUpdate();
}

bool PlayerPointsAPI::IsBalanceDue() {
    return IsLoggedIn() && (!ThePoints().isBalanceKnown || Counters().posted > 0);
}

bool PlayerPointsAPI::PostPlayerPointsUpdate() {
    const LoginResponse& login = Persistence::Login();
    if (login.lmid == 0) return false;
    if (std::exchange(ThePoints().isUpdatingServer, true)) return true;

    ThePoints().poster = login.lmid;
    ThePoints().hasBalanceChanged = false;
    const Counters points;
    // Posting nothing asks for the balance.
    const bool isQuestion = points.posted > 0 || !ThePoints().isBalanceKnown;
    if (!isQuestion) {
        points.balanceBefore = points.balance;
        points.posted = points.earned;
        points.earned = 0;
        if (points.posted > 0) engine::ThePreferences().SetText(points.number, engine::SecureRandomHex(16));
        // Whatever ends the app now, its next run has to know that the points may have been booked.
        engine::ThePreferences().Flush();
    }
    const PlayerPointsUpdateRequest request{login.lmid, login.token, isQuestion ? 0 : points.posted,
                                            engine::ThePreferences().GetText(points.number)};
    NetworkRequest::Post<PlayerPointsUpdateResponse>(APIEndpoints::GetUrl(APIEndpoints::PlayerPointsUpdate),
                                                     request,
                                                     [isQuestion](const PlayerPointsUpdateResponse& reply) {
                                                         OnPlayerPointsUpdateResponse(reply, isQuestion);
                                                     });
    return true;
}

}  // namespace casino
