#include "webclient/CreditsInPlay.h"

#include "engine/core/RunState.h"
#include "foundation/App.h"
#include "foundation/catalogue/PlayMode.h"
#include "webclient/Persistence.h"
#include "webclient/RoundBook.h"
#include "webclient/RunningGame.h"
#include "webclient/network/Connection.h"

namespace casino {

namespace {

constexpr const char* nobody = "free";

struct OwnerState {
    std::string owner;
    std::string ownerOfLastRound;
};

std::string FindOwner() {
    if (PlayMode::IsTraining()) return "";
    return RoundBook::HasBalance() && Connection::IsConnected() ? std::to_string(Persistence::Login().lmid)
                                                                : nobody;
}

}  // namespace

const std::string& CreditsInPlay::Owner() { return engine::RunState<OwnerState>().owner; }
bool CreditsInPlay::AreFree() { return RunningGame::instance && Owner() == nobody; }

void CreditsInPlay::Follow() {
    RunningGame* const game = RunningGame::instance;
    auto& state = engine::RunState<OwnerState>();
    if (RoundBook::IsRoundOpen()) state.ownerOfLastRound = state.owner;
    if (!game || game->IsPlaying() || RoundBook::IsRoundOpen() || RoundBook::IsAwaitingAnswer()) return;
    const std::string owner = FindOwner();
    const std::string former = std::exchange(state.owner, owner);
    const bool isOther = former != owner, isMembers = !owner.empty() && owner != nobody;
    // On a keno phone, practice begins with the credits on the table, and free play goes on with what
    // practice has left of them.
    const bool staysPut =
        App::IsKestravaMobile() && !isMembers && (owner.empty() || game->IsUsingOfflineCredits());
    if (!staysPut && (isOther || game->IsUsingOfflineCredits() == isMembers)) {
        if (isMembers) {
            RoundBook::ShowBalance();
            game->DeactivateOfflineCredits();
        } else {
            game->ActivateOfflineCredits();
        }
    }
    if (!isOther) return;
    OnOtherOwner.Raise();
    if (owner != state.ownerOfLastRound && (owner != nobody || former.empty())) OnClearLastRound.Raise();
}

}  // namespace casino
