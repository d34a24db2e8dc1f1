// One of the three wheels, together with its sign on the table. Its prizes follow the game type.
#pragma once

#include "poker/features/wheel/SpinWheel.h"
#include "poker/games/wheels/drelvin/DrelvinActivation.h"

namespace casino::poker {

class DrelvinWheel : public SpinWheel {
public:
    int GetPrize(int segment) const { return segmentValues.at(segment); }

    // It rolls back a little when it has stopped.
    engine::Routine Spin(int segment) override;
    // As it was before its spin.
    void ResetDialPosition();

    // On its sign: that it has been won, and later what it has paid.
    void ShowWon(bool isWon) { wheelInitiated->SetActive(isWon); }
    void ShowCongratulations(int prize);
    void HideCongratulations() { congratulations->SetActive(false); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    WheelType type = WheelType::Bronze;
    engine::Ref<engine::SceneObject> wheelInitiated, congratulations;
    engine::Ref<engine::Label> congratulationsAmount;

    DrelvinActivation::BySegment segmentValues{};
};

}  // namespace casino::poker
