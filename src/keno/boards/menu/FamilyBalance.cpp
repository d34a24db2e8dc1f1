#include "keno/boards/menu/FamilyBalance.h"

#include "engine/core/ComponentType.h"
#include "keno/boards/menu/OBMenuManagement.h"
#include "keno/boards/menu/OBSceneManagement.h"
#include "webclient/APIInterface.h"
#include "webclient/GameAPI.h"
#include "webclient/network/Connection.h"

namespace casino::keno {

REGISTER_COMPONENT(FamilyBalance);

Game FamilyBalance::GetGame() const { return OBSceneManagement::instance->game; }

void FamilyBalance::SetTrackedCredits(int credits) { OBMenuManagement::instance->StoreCredits(credits); }

void FamilyBalance::OnStart() {
    if (Connection::IsConnected() && APIInterface::GetUser().IsGoldOrSilver())
        GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
}

}  // namespace casino::keno
