// The view of a hand that can spin. A small wheel says that it will; after the spin a badge flashes the
// award, and then a credit prize takes turns with the hand's own win on its plate.
#pragma once

#include <optional>

#include "poker/games/multipliers/zephrin/ZephrinNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class BrastowHandInterfaceBehaviour : public ZephrinNoSplitHandInterfaceBehaviour {
public:
    // A result that spins has the spin sign in place of its plate, until the player spins.
    void ShowFinalEvaluation(HandResultType result) override;
    void HideHandIndicator() override;

    void HideSpinSign() { spinSign->SetActive(false); }
    void ShowWheelWin(int award, std::string_view name);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnFrame() override;

private:
    bool ShouldShowWheelSpin(HandResultType result) const;
    void SetFlasherState(bool showsPrize);

    engine::Ref<engine::SceneObject> wheelSpinImage, spinSign;
    engine::Ref<engine::Label> awardBadge;

    struct WheelWin {
        int award;
        double time;
    };
    std::optional<WheelWin> wheelWin;
};

}  // namespace casino::poker
