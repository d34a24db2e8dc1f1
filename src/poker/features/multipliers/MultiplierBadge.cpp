#include "poker/features/multipliers/MultiplierBadge.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameState.h"

namespace casino::poker {

// Dims its object while a deal is awaited: a multiplier, or anything else, that counted for the last
// game only.
class CountsOnce : public BusListener {
protected:
    void OnEnable() override {
        Light(true);
        Listen(On<PublicMessage::GameStateBegins>(),
               [this](const GameState& state) { Light(state.GetState() != GameStateType::WaitingForDeal); });
    }

private:
    void Light(bool isLit) { engine::FadeTo(Object(), isLit ? 1 : 0.6f, 0.15f); }
};

REGISTER_COMPONENT(CountsOnce);
REGISTER_COMPONENT(MultiplierBadge);

void MultiplierBadge::Describe(engine::Fields& fields) { fields("lowest", lowest); }

bool MultiplierBadge::Show(int newMultiplier) {
    const bool isNew = std::exchange(multiplier, newMultiplier) != newMultiplier;
    Object().SetActive(false);  // a new one is lit, even where the last one was dimmed
    Object().SetActive(multiplier >= lowest);
    if (isNew) Need<engine::Label>().SetText(std::to_string(multiplier) + "X");
    return isNew && multiplier >= lowest;
}

engine::Tween MultiplierBadge::SpringUp() { return FlyHome({}, 0.05f, 0.3f).Ease(engine::Ease::OutBack); }

engine::Tween MultiplierBadge::FlyFrom(const engine::SceneObject& origin, float seconds) {
    const engine::Matrix toParent = Object().ParentToWorld().Inverse().value_or(engine::Matrix());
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
    return engine::Animate(Object(), engine::TweenProperty::Position, seconds, place);
}

}  // namespace casino::poker
