#include "poker/games/zephrin/MultiplierRack.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(MultiplierRack);

namespace {

constexpr float frozenBadgeAlpha = 0.75f, badgeFadeSeconds = 0.15f, fireworkSeconds = 2.2f;

// Only the drawing moves, so a new flight may begin at any moment of the last one.
engine::Tween FlyHome(engine::SceneObject& badge, engine::Vec2 shift, float scale, float seconds) {
    const auto place = [&badge, shift, scale](float part) {
        badge.effect.shift = shift * (1 - part);
        badge.effect.scale = engine::Lerp(scale, 1.0f, part);
    };
    place(0);
    return engine::Animate(badge, engine::TweenProperty::Position, seconds,
                           [place]() -> engine::TweenApply { return place; });
}

}  // namespace

void MultiplierRack::Describe(engine::Fields& fields) {
    fields("current", current)("waiting", waiting);
    fields("nextTag", nextTag)("maxBetTag", maxBetTag)("firework", firework);
}

bool MultiplierRack::Put(size_t place, int multiplier) {
    const bool isNew = std::exchange(shown.at(place), multiplier) != multiplier;
    engine::SceneObject& badge = BadgeAt(place);
    badge.SetActive(multiplier > 1);
    if (isNew) badge.Need<engine::Label>().SetText(std::to_string(multiplier) + "X");
    return isNew && multiplier > 1;
}

void MultiplierRack::ShowCurrent(int multiplier) { Put(0, multiplier); }

void MultiplierRack::ShowWaiting(std::span<const int> multipliers) {
    for (size_t index = 0; index < waiting.size(); ++index)
        if (Put(index + 1, index < multipliers.size() ? multipliers[index] : 1))
            FlyHome(*waiting[index], {}, 0.05f, 0.3f).Delay(0.07f * index).Ease(engine::Ease::OutBack);
    ShowTags();
}

void MultiplierRack::Advance(int multiplier, std::span<const int> stillWaiting, float seconds) {
    ShowCurrent(multiplier);
    ShowWaiting(stillWaiting);
    for (size_t place = 0; place < waiting.size() && shown[place] > 1; ++place) {
        engine::SceneObject& badge = BadgeAt(place);
        const engine::SceneObject& from = BadgeAt(place + 1);
        FlyHome(badge, from.Position() - badge.Position(), from.Size().y / badge.Size().y, seconds)
            .Ease(engine::Ease::OutBack);
    }
}

void MultiplierRack::SetFrozen(bool frozen) {
    if (std::exchange(isFrozen, frozen) == frozen) return;
    for (const auto& badge : waiting) engine::FadeTo(*badge, frozen ? frozenBadgeAlpha : 1, badgeFadeSeconds);
    ShowTags();
}

void MultiplierRack::ShowTags() const {
    const bool waits = shown[1] > 1;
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
