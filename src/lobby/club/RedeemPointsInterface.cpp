#include "lobby/club/RedeemPointsInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"

namespace casino {

REGISTER_COMPONENT(RedeemPointsInterface);

void RedeemPointsInterface::Describe(engine::Fields& fields) {
    DataHandler::Describe(fields);
    fields("redeemableHandlers", redeemableHandlers)("nothingYet", nothingYet);
}

void RedeemPointsInterface::OnEnable() {
    DataHandler::OnEnable();
    for (size_t index = 0; index < redeemableHandlers.size(); ++index)
        Listen(redeemableHandlers[index]->Need("Redeem").Need<engine::Button>().OnClick,
               [this, index] { PlayersClubManager::instance->OnRequestProductRedeem(products.at(index)); });
}

void RedeemPointsInterface::SetData(const ClubData& data) {
    products = data.redeemData.Products();
    nothingYet->SetActive(products.empty());
    for (size_t index = 0; index < redeemableHandlers.size(); ++index) {
        engine::SceneObject& slot = *redeemableHandlers[index];
        slot.SetActive(index < products.size());
        if (index >= products.size()) continue;
        const RedeemData::Product& product = products[index];
        engine::ForeignText::Show(slot.Need("NameText").Need<engine::Label>(), product.name);
        slot.Need("CostText").Need<engine::Label>().SetText(Points(product.cost));
        slot.Need("Redeem").Need<engine::Button>().SetInteractable(data.userData.GetActiveBalance() >=
                                                                   product.cost);
    }
}

}  // namespace casino
