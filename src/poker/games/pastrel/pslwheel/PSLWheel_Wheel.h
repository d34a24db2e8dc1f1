// The peacock's tail as a wheel. It rises for a swipe, and its prize is greeted with fireworks.
#pragma once

#include "poker/features/wheel/Wheel.h"

namespace casino::poker {

class PSLWheel_Wheel : public Wheel {
public:
    static constexpr std::array segmentWins{800, 2000, 400, 300, 1000, 200, 700, 3000, 600, 4000, 500};

    // The wheel's whole visit, with a spin that stops on these credits.
    engine::Routine ShowWheel(int credits);

    engine::Routine Spin(int segment) override;
    engine::Routine ShowPrize() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> goodLuck;
    std::vector<engine::Ref<engine::SceneObject>> fireworks;
};

}  // namespace casino::poker
