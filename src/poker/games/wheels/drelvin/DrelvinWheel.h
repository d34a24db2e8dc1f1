// One of Drelvin's three wheels, together with its sign on the table. Its prizes follow the game type.
#pragma once

#include "poker/features/wheel/SpinWheel.h"
#include "poker/games/wheels/drelvin/DrelvinActivation.h"

namespace casino::poker {

class DrelvinWheel : public SpinWheel {
public:
    int GetPrize(int segment) const { return segmentValues.at(segment); }

    // It rolls back a little when it has stopped.
    engine::Routine Spin(int segment) override;
    // Puts the wheel back as it was before its spin.
    void ResetDialPosition();

    // Shows on the sign that the wheel has been won; the next two show and hide what it has paid.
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
