#include "poker/features/multipliers/MultiplierBadge.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/round/GameState.h"

namespace casino::poker {

REGISTER_COMPONENT(MultiplierBadge);

void MultiplierBadge::Describe(engine::Fields& fields) { fields("countsOnce", countsOnce); }

void MultiplierBadge::OnEnable() {
    if (!countsOnce) return;
    Listen(On<PublicMessage::GameStateBegins>(), [this](const GameState& state) {
        if (state.GetState() == GameStateType::WaitingForDeal) engine::FadeTo(Object(), 0.6f, 0.15f);
    });
}

bool MultiplierBadge::Show(int newMultiplier) {
    if (countsOnce) engine::FadeTo(Object(), 1, 0.15f);
    const bool isNew = std::exchange(multiplier, newMultiplier) != newMultiplier;
    Object().SetActive(multiplier > 1);
    if (isNew) Need<engine::Label>().SetText(std::to_string(multiplier) + "X");
    return isNew && multiplier > 1;
}

engine::Tween MultiplierBadge::SpringUp() { return FlyHome({}, 0.05f, 0.3f).Ease(engine::Ease::OutBack); }

engine::Tween MultiplierBadge::FlyFrom(const engine::SceneObject& origin, float seconds) {
    const engine::Matrix toParent = Object().Parent()->ToWorld().Inverse().value_or(engine::Matrix());
    const float height = origin.Size().y * (toParent * origin.ToWorld()).Scale().y;
    return FlyHome(toParent.Apply(origin.WorldPosition()) - Object().Position(), height / Object().Size().y,
                   seconds);
}

engine::Tween MultiplierBadge::FlyHome(engine::Vec2 shift, float scale, float seconds) {
    const auto place = [&badge = Object(), shift, scale](float part) {
        badge.effect.shift = shift * (1 - part);
        badge.effect.scale = engine::Lerp(scale, 1.0f, part);
    };
    place(0);
    return engine::Animate(Object(), engine::TweenProperty::Position, seconds,
                           [place]() -> engine::TweenApply { return place; });
}

}  // namespace casino::poker
