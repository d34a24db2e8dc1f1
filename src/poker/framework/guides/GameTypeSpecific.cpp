#include "poker/framework/guides/GameTypeSpecific.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(GameTypeSpecificImage);
REGISTER_COMPONENT(GameTypeSpecificText);

bool AreDeucesWild(const Paytable& paytable) { return AreDeucesWild(paytable.GetGameType()); }

void GameTypeSpecificImage::Describe(engine::Fields& fields) {
    fields("standardContent", standardContent)("deucesContent", deucesContent);
}

void GameTypeSpecificImage::OnEnable() {
    ListenTo<Message::OnPaytableSet>(&GameTypeSpecificImage::OnPaytableSet);
    if (const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable()) OnPaytableSet(*paytable);
}

void GameTypeSpecificImage::OnPaytableSet(const Paytable& paytable) {
    Need<engine::Picture>().SetName(AreDeucesWild(paytable) ? deucesContent : standardContent);
}

void GameTypeSpecificText::Describe(engine::Fields& fields) {
    fields("content", content)("deucesContent", deucesContent);
}

void GameTypeSpecificText::OnEnable() {
    ListenTo<Message::OnPaytableSet>(&GameTypeSpecificText::OnPaytableSet);
    if (const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable()) OnPaytableSet(*paytable);
}

void GameTypeSpecificText::OnPaytableSet(const Paytable& paytable) {
    Need<engine::Label>().SetText(AreDeucesWild(paytable) ? deucesContent : content);
}

}  // namespace casino::poker
