#include "webclient/CreditsInPlay.h"

#include "engine/core/RunState.h"
#include "foundation/catalogue/PlayMode.h"
#include "webclient/Persistence.h"
#include "webclient/RunningGame.h"

namespace casino {

namespace {

struct OwnerState {
    std::string owner;
};

std::string FindOwner() {
    if (PlayMode::IsTraining() || !RunningGame::instance) return "";
    return RunningGame::instance->IsUsingOfflineCredits() ? "free"
                                                          : std::to_string(Persistence::Login().lmid);
}

}  // namespace

const std::string& CreditsInPlay::Owner() { return engine::RunState<OwnerState>().owner; }

void CreditsInPlay::Follow() {
    const std::string owner = FindOwner();
    if (std::exchange(engine::RunState<OwnerState>().owner, owner) != owner) OnOtherOwner.Raise();
}

}  // namespace casino
