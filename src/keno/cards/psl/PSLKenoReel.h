// The wheel of PSL keno, with the reel of multipliers in its hub. It waits beside the board, comes forward to
// reveal a multiplier, and keeps showing it until the round is cleared.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Label.h"

namespace casino::keno {

class PSLKenoReel : public engine::Component {
public:
    static inline engine::Ref<PSLKenoReel> instance;

    // Ends at the moment at which the result shows.
    engine::Routine Spin(int result);
    // Lets the result be read, and lasts until the board is free again.
    engine::Routine GoHome();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    static constexpr float moveTime = 0.4f;

    void Reset_PSL();
    void Set_Reel(int multiplier);
    void ShowPaid(bool isPaid);
    // Dims the result of a round that has won nothing.
    void ShowSpent();
    void MoveTo(engine::Vec2 position, float scale);

    engine::Ref<engine::Label> factor;
    engine::Ref<engine::SceneObject> wheel, stage, highlight, waitingLook, paidLook;
    engine::Vec2 home;
};

}  // namespace casino::keno
