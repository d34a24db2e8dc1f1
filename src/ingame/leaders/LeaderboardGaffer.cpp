#include "ingame/leaders/LeaderboardGaffer.h"

#include "engine/core/Fields.h"
#include "ingame/leaders/LeaderboardManager.h"
#include "webclient/Persistence.h"

namespace casino {

REGISTER_COMPONENT(LeaderboardGaffer);

void LeaderboardGaffer::Describe(engine::Fields& fields) { fields("testType", testType); }

void LeaderboardGaffer::OnWake() { Need<LeaderboardManager>().disconnectLiveLeaders = true; }

void LeaderboardGaffer::OnStart() {
    if (testType == TestType::RotatingUserSetup) Every(12, 10, [this] { Rotate(); });
}

void LeaderboardGaffer::Rotate() {
    LeaderboardResponse list = Persistence::Leaderboard();
    if (list.leaders.size() < 2) return;
    LeaderboardEntry& first = list.leaders[0];
    std::swap(first, list.leaders[1]);
    first.veep = turn++ % 2 == 0 ? "" : "Test " + std::to_string(first.rank);
    Persistence::SetLeaderboard(list);
    Need<LeaderboardManager>().LeaderboardRetrieved();
}

}  // namespace casino
