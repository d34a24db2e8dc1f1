// Dorsenne's feature. Three boxes wait above a bottom one, which multiplies every win of the game. They move
// on by one when a deal begins, and with the bonus bet the dealt hand adds to the three that then wait. The
// values change at those two moments; the show only follows them.
#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/games/multipliers/dorsenne/DorsenneMultiplyBox.h"
#include "poker/games/multipliers/dorsenne/DorsenneRules.h"

namespace casino::poker {

class DorsenneMultiplyManager : public BusListener {
public:
    static inline engine::Ref<DorsenneMultiplyManager> instance;
    static constexpr float moveSeconds = 1.65f;

    // From the newest to the one that drops next.
    const std::vector<int>& GetTopValues() const { return topValues.numbers; }
    bool IsMoving() const { return isMoving; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void GetSavedMultipliers();
    void ClearBottomBox();
    void OnDealBegins();
    void DealEvaluationsReceived(HandResultType result);

    engine::Routine AnimateMultiplier();
    void ShowBoxes() const;
    void ShowAdditions();

    CarriedOver topValues;
    int bottomValue = 1;
    dorsenne::Additions unshown{};  // in topValues already, but not shown while the boxes move
    bool isMoving = false;

    std::vector<engine::Ref<DorsenneMultiplyBox>> topBoxes;
    engine::Ref<DorsenneMultiplyBox> bottomBox;
    engine::Ref<engine::Label> bottomCaption;
    engine::Ref<engine::SceneObject> allHands;
    engine::Ref<engine::Animator> movement;
};

}  // namespace casino::poker
