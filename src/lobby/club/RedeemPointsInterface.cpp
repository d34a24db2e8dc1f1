#include "lobby/club/RedeemPointsInterface.h"

#include "engine/core/Fields.h"

namespace casino {

REGISTER_COMPONENT(RedeemPointsInterface);

void RedeemPointsInterface::Describe(engine::Fields& fields) {
    DataHandler::Describe(fields);
    fields("redeemableHandlers", redeemableHandlers)("nothingYet", nothingYet);
}

void RedeemPointsInterface::SetData(const ClubData& data) {
    const std::vector<RedeemData::Product> products = data.redeemData.Products();
    nothingYet->SetActive(products.empty() && !PlayersClubManager::IsExpected());
    for (size_t index = 0; index < redeemableHandlers.size(); ++index) {
        RedeemableHandler& slot = *redeemableHandlers[index];
        slot.Object().SetActive(index < products.size());
        if (index < products.size()) slot.SetData(products[index], data.userData.GetActiveBalance());
    }
}

}  // namespace casino
