#include "keno/boards/menu/FamilyBalance.h"

#include "engine/core/ComponentType.h"
#include "keno/boards/menu/OBMenuManagement.h"
#include "keno/boards/menu/OBSceneManagement.h"
#include "webclient/APIInterface.h"
#include "webclient/DueList.h"
#include "webclient/GameAPI.h"
#include "webclient/network/Connection.h"

namespace casino::keno {

REGISTER_COMPONENT(FamilyBalance);

Game FamilyBalance::GetGame() const { return OBSceneManagement::instance->game; }

void FamilyBalance::SetTrackedCredits(int credits) { OBMenuManagement::instance->StoreCredits(credits); }

void FamilyBalance::OnEnable() { Listen(DueList::onTurn, DueList::Entry(IsDue, Request)); }

void FamilyBalance::OnStart() {
    if (IsDue()) Request();
}

bool FamilyBalance::IsDue() {
    return Connection::IsConnected() && APIInterface::GetUser().IsGoldOrSilver() &&
           !GameAPI::IsSessionValid();
}

void FamilyBalance::Request() { GameAPI::PostSessionRequest(APIInterface::GetActiveGameId()); }

}  // namespace casino::keno
