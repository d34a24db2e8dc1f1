// The club's page of what points can buy.
#pragma once

#include "lobby/club/DataHandler.h"
#include "lobby/club/RedeemableHandler.h"

namespace casino {

class RedeemPointsInterface : public DataHandler {
protected:
    void Describe(engine::Fields& fields) override;
    void SetData(const ClubData& data) override;

private:
    std::vector<engine::Ref<RedeemableHandler>> redeemableHandlers;
    engine::Ref<engine::SceneObject> nothingYet;
};

}  // namespace casino
