// One place on the page of what points can buy. A press redeems what it shows at that moment.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "webclient/club/ClubData.h"

namespace casino {

class RedeemableHandler : public engine::Component {
public:
    void SetData(const RedeemData::Product& newProduct, int balance);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::Label> nameText, costText;
    engine::Ref<engine::Button> redeem;
    engine::Ref<engine::SceneObject> atWork;  // shown until the balance is known again
    RedeemData::Product product{};
};

}  // namespace casino
