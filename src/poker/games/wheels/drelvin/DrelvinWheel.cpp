#include "poker/games/wheels/drelvin/DrelvinWheel.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinWheel);

void DrelvinWheel::Describe(engine::Fields& fields) {
    SpinWheel::Describe(fields);
    fields("tier", type)("wheelInitiated", wheelInitiated);
    fields("congratulations", congratulations)("congratulationsAmount", congratulationsAmount);
}

// The mine is closed between two bonuses, and so the game type cannot change while a wheel is in it.
void DrelvinWheel::OnEnable() {
    segmentValues = DrelvinActivation::GetPrizes(type, BettingSystem::instance->doesUseWildcards());
    for (int segment = 0; segment < DrelvinActivation::segmentCount; ++segment)
        SetText(segment, CreditsText(segmentValues[segment]));
}

engine::Routine DrelvinWheel::Spin(int segment) {
    SetAward(CreditsText(GetPrize(segment)));
    co_await SpinWheel::Spin(segment);
    co_await engine::RotateBy(*wheel, turn.isClockwise ? -3 : 3, 0.3f);
}

void DrelvinWheel::ResetDialPosition() {
    SetSegment(0);
    winLight->SetActive(false);
    award->SetActive(false);
}

void DrelvinWheel::ShowCongratulations(int prize) {
    congratulationsAmount->SetText(CreditsText(prize));
    congratulations->SetActive(true);
}

}  // namespace casino::poker
