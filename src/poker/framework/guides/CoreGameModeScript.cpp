#include "poker/framework/guides/CoreGameModeScript.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "webclient/PublicConstants.h"

namespace casino::poker {

REGISTER_COMPONENT(CoreGameModeScript);

void CoreGameModeScript::Describe(engine::Fields& fields) { fields("useCapitals", useCapitals); }

void CoreGameModeScript::OnEnable() {
    ListenTo<Message::OnPaytableSet>(&CoreGameModeScript::OnPaytableSet);
    if (const Paytable* active = GameStateManagerBehaviour::GetActivePaytable()) OnPaytableSet(*active);
}

void CoreGameModeScript::OnPaytableSet(const Paytable& paytable) {
    Need<engine::Label>().SetText(
        PublicConstants::GetSpacedGameFamilyName(paytable.GetGameType(), useCapitals));
}

}  // namespace casino::poker
