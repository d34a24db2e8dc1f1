#include "keno/boards/menu/OBMenuManagement.h"

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "foundation/StoredKeys.h"
#include "foundation/messages/Messenger.h"
#include "keno/core/KenoGameStateManager.h"
#include "services/startup/StartUpObjects.h"
#include "webclient/APIInterface.h"

namespace casino::keno {

REGISTER_COMPONENT(OBMenuManagement);

void OBMenuManagement::Describe(engine::Fields& fields) {
    fields("storageKey", storageKey)("creditsText", creditsText)("paysText", paysText)("menu", menu);
}

bool OBMenuManagement::IsRootScene() { return !KenoGameStateManager::instance; }

void OBMenuManagement::StoreCredits(int credits) {
    engine::ThePreferences().SetInt(storageKey + StoredKeys::credits, credits);
    creditsText->SetText(engine::Grouped(credits));
}

void OBMenuManagement::Show(bool shown) {
    menu->SetActive(shown);
    if (!shown) return PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneShowAds>(0);
    const auto& stored = engine::ThePreferences();
    // Over a table, the menu agrees with the play bar. Without one, it shows what a table will begin with. In
    // the app, what is stored may be another member's balance: StoreCredits brings this member's.
    int credits = KenoGameStateManager::startingCredits;
    if (!IsRootScene())
        credits = KenoGameStateManager::instance->GetCredits();
    else if (!FullGameResponder::IsFullGame())
        credits = stored.GetInt(storageKey + StoredKeys::credits, credits);
    creditsText->SetText(engine::Grouped(credits));
    const int player = APIInterface::GetUser().lmid;
    const bool isOwnWin = stored.GetInt(storageKey + StoredKeys::lastPaidTo, player) == player;
    paysText->SetText(engine::Grouped(isOwnWin ? stored.GetInt(storageKey + StoredKeys::lastPaid, 0) : 0));
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneHideAds>(0);
}

}  // namespace casino::keno
