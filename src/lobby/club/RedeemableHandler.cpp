#include "lobby/club/RedeemableHandler.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "services/club/PlayersClubManager.h"

namespace casino {

REGISTER_COMPONENT(RedeemableHandler);

void RedeemableHandler::Describe(engine::Fields& fields) {
    fields("nameText", nameText)("costText", costText)("redeem", redeem);
}

void RedeemableHandler::OnEnable() {
    Listen(redeem->OnClick, [this] { PlayersClubManager::instance->OnRequestProductRedeem(product); });
}

void RedeemableHandler::SetData(const RedeemData::Product& newProduct, int balance) {
    product = newProduct;
    engine::ForeignText::Show(*nameText, product.name);
    costText->SetText(engine::Grouped(product.cost) + " points");
    redeem->SetInteractable(balance >= product.cost);
}

}  // namespace casino
