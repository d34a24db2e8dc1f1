#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWheel.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotWheel);

namespace {

constexpr float slideTime = 0.3f;

}  // namespace

void OstrevanJackpotWheel::Describe(engine::Fields& fields) {
    PrizeWheel::Describe(fields);
    fields("window", window)("lift", lift)("winLight", winLight)("sparkle", sparkle)("spinTime", spinTime);
}

void OstrevanJackpotWheel::OnStart() {
    constexpr int plainColors = static_cast<int>(WheelColor::Gold);
    for (int index = 0; index < numberOfSegments; ++index)
        segments[index]->Need<OstrevanJackpotWheelSegment>().SetValue(
            jackpots::segmentValues.at(index),
            index == 0 ? WheelColor::Gold : static_cast<WheelColor>(index % plainColors));
    ResetWheelRotation();
}

int OstrevanJackpotWheel::GetWinValue(const jackpots::Weights& weights) {
    return forcedValue.Take().value_or(jackpots::winVals[DrawByWeight(weights)]);
}

engine::Tween OstrevanJackpotWheel::Spin(int value) {
    // From the jackpot back to itself is already a full turn.
    const int segment = jackpots::GetSegmentIndex(value);
    return TurnTo(segment, {.seconds = spinTime, .fullTurns = segment == 0 ? 0 : 1});
}

const OstrevanJackpotWheelSegment& OstrevanJackpotWheel::ChosenSegment() const {
    return segments[SegmentUnderPointer()]->Need<OstrevanJackpotWheelSegment>();
}

void OstrevanJackpotWheel::ShowWin() {
    winLight->SetActive(true);
    sparkle->SetActive(ChosenSegment().IsJackpot());
}

void OstrevanJackpotWheel::SaveWheelWin(int hand) const {
    const std::string key =
        fmt::format("{}{}", engine::EnumName(GameStateManagerBehaviour::GetActivePaytable()->family), hand);
    engine::ThePreferences().SetFloat(key + "_angle", Angle());
    engine::ThePreferences().SetInt(key + "_wheelSegment", SegmentUnderPointer());
}

void OstrevanJackpotWheel::SlideWheel(bool reveal) {
    isRevealed = reveal;
    if (reveal) window->SetActive(true);
    engine::MoveTo(*lift, {0, reveal ? 0 : lift->Size().y}, slideTime).Ease(engine::Ease::OutCubic);
    engine::FadeTo(*window, reveal ? 1 : 0, slideTime).OnDone([this] { window->SetActive(isRevealed); });
}

void OstrevanJackpotWheel::ResetWheelRotation() {
    isRevealed = false;
    engine::StopTweens(*lift);
    engine::StopTweens(*window);
    lift->at = {0, lift->Size().y};
    window->alpha = 0;
    for (const auto& part : {window, winLight, sparkle}) part->SetActive(false);
    SetSegment(0);
}

}  // namespace casino::poker
