// The club's page of what points can buy.
#pragma once

#include "lobby/club/DataHandler.h"

namespace casino {

class RedeemPointsInterface : public DataHandler {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void SetData(const ClubData& data) override;

private:
    // Uses of the prefab club/product.
    std::vector<engine::Ref<engine::SceneObject>> redeemableHandlers;
    engine::Ref<engine::SceneObject> nothingYet;
    std::vector<RedeemData::Product> products;  // as they are shown
};

}  // namespace casino
