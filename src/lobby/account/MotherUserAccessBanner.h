// The parts of the lobby that differ by who is playing.
#pragma once

#include "engine/ui/Button.h"
#include "panels/ShownToLevels.h"

namespace casino {

// One banner for each membership level. Those of guests and of members below gold lead to the next step.
class MotherUserAccessBanner : public ShownToLevels {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::Button> joinNow;
    std::vector<engine::Ref<engine::Button>> goGold;
};

// On a tablet: the free game for guests, and the heroes for members.
class MotherBillboardArea : public ShownToLevels {};

}  // namespace casino
