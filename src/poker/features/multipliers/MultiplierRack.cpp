#include "poker/features/multipliers/MultiplierRack.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino::poker {

REGISTER_COMPONENT(MultiplierRack);

namespace {

constexpr float frozenBadgeAlpha = 0.75f, badgeFadeSeconds = 0.15f, fireworkSeconds = 2.2f;

}  // namespace

void MultiplierRack::Describe(engine::Fields& fields) {
    fields("current", current)("waiting", waiting);
    fields("nextTag", nextTag)("maxBetTag", maxBetTag)("firework", firework);
}

void MultiplierRack::ShowCurrent(int multiplier) { current->Show(multiplier); }

void MultiplierRack::ShowWaiting(std::span<const int> multipliers) {
    for (size_t index = 0; index < waiting.size(); ++index)
        if (waiting[index]->Show(index < multipliers.size() ? multipliers[index] : 1))
            waiting[index]->SpringUp().Delay(0.07f * index);
    ShowTags();
}

void MultiplierRack::Advance(int multiplier, std::span<const int> stillWaiting, float seconds) {
    ShowCurrent(multiplier);
    ShowWaiting(stillWaiting);
    for (size_t place = 0; place < waiting.size() && BadgeAt(place).Multiplier() > 1; ++place)
        BadgeAt(place).FlyFrom(BadgeAt(place + 1).Object(), seconds).Ease(engine::Ease::OutBack);
}

void MultiplierRack::SetFrozen(bool frozen) {
    if (std::exchange(isFrozen, frozen) == frozen) return;
    for (const auto& badge : waiting)
        engine::FadeTo(badge->Object(), frozen ? frozenBadgeAlpha : 1, badgeFadeSeconds);
    ShowTags();
}

void MultiplierRack::ShowTags() const {
    const bool waits = waiting.at(0)->Multiplier() > 1;
    nextTag->SetActive(waits && !isFrozen);
    if (maxBetTag) maxBetTag->SetActive(waits && isFrozen);
}

void MultiplierRack::PlayFirework() {
    if (!firework) return;
    // Its animation starts with the object.
    firework->SetActive(false);
    firework->SetActive(true);
    fireworkEnd.Cancel();
    fireworkEnd = After(fireworkSeconds, [this] { firework->SetActive(false); });
}

}  // namespace casino::poker
