// The lobby's offer of points for watching an advert, shown only while there is one that still earns points.
#pragma once

#include "lobby/club/DataHandler.h"

namespace casino {

class MotherRewardedAdButton : public DataHandler {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void SetData(const ClubData& data) override;

private:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Label> pointsText;
};

}  // namespace casino
