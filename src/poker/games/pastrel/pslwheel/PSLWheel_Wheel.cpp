#include "poker/games/pastrel/pslwheel/PSLWheel_Wheel.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLWheel_Wheel);

void PSLWheel_Wheel::Describe(engine::Fields& fields) {
    Wheel::Describe(fields);
    fields("goodLuck", goodLuck)("fireworks", fireworks);
}

void PSLWheel_Wheel::OnWake() {
    Wheel::OnWake();
    for (int segment = 0; segment < numberOfSegments; ++segment)
        SetText(segment, std::to_string(segmentWins.at(segment)));
}

engine::Routine PSLWheel_Wheel::ShowWheel(int credits) {
    const auto segment = std::ranges::find(segmentWins, credits);
    if (segment == segmentWins.end())
        throw std::out_of_range("The wheel has no prize " + std::to_string(credits));
    SetAward("+" + std::to_string(credits));
    co_await engine::Seconds(0.5);
    co_await Visit(static_cast<int>(segment - segmentWins.begin()));
    for (const auto& firework : fireworks) firework->SetActive(false);
}

engine::Routine PSLWheel_Wheel::Spin(int segment) {
    goodLuck->SetActive(true);
    co_await Wheel::Spin(segment);
    goodLuck->SetActive(false);
}

engine::Routine PSLWheel_Wheel::ShowPrize() {
    engine::SceneObject& value = *segments[SegmentUnderPointer()]->Children().front();
    engine::Tween pulse = engine::ScaleTo(value, 1.2f, 0.35f).Loop(0, true);
    winLight->SetActive(true);
    award->SetActive(true);
    co_await engine::Seconds(0.3);
    for (const auto& firework : fireworks) {
        firework->SetActive(true);
        co_await engine::Seconds(0.55);
    }
    pulse.Stop();
    engine::ScaleTo(value, 1, 0.175f);
    co_await engine::Seconds(waitDuration);
}

}  // namespace casino::poker
