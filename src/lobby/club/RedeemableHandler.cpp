#include "lobby/club/RedeemableHandler.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "foundation/Counted.h"
#include "services/club/PlayersClubManager.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(RedeemableHandler);

void RedeemableHandler::Describe(engine::Fields& fields) {
    fields("nameText", nameText)("costText", costText)("redeem", redeem)("atWork", atWork);
}

void RedeemableHandler::OnEnable() {
    Listen(redeem->OnClick, [this] { PlayersClubManager::instance->OnRequestProductRedeem(product); });
}

void RedeemableHandler::SetData(const RedeemData::Product& newProduct, int balance) {
    product = newProduct;
    engine::ForeignText::Show(*nameText, product.name);
    costText->SetText(Counted(product.cost, "point"));
    const bool isInReach = balance >= product.cost && !Connection::IsOffline();
    const bool mayRedeem = PlayersClubManager::MayRedeem();
    redeem->SetInteractable(isInReach && mayRedeem);
    atWork->SetActive(isInReach && !mayRedeem);
    redeem->Object().Need("Text").SetActive(!atWork->IsSwitchedOn());
}

}  // namespace casino
