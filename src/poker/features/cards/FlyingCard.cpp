#include "poker/features/cards/FlyingCard.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(FlyingCard);

void FlyingCard::Describe(engine::Fields& fields) {
    CardPicture::Describe(fields);
    fields("arc", arc);
}

// In the coordinates of this card's parent.
engine::Rect FlyingCard::PlaceOf(const engine::SceneObject& other) const {
    const engine::Matrix toParent = Object().ParentToWorld().Inverse().value_or(engine::Matrix());
    return (toParent * other.ToWorld()).Bounds(other.Area());
}

engine::Tween FlyingCard::Fly(const engine::SceneObject& from, const engine::SceneObject& to, float seconds) {
    // It is scaled and not resized, so that its picture is made once.
    const auto place = [this, start = PlaceOf(from), end = PlaceOf(to)](float way) {
        const engine::Vec2 rise{0, arc * 4 * way * (1 - way)}, size = Object().Size();
        Object().SetPosition(engine::Lerp(start.Centre(), end.Centre(), way) - rise);
        Object().scale = {engine::Lerp(start.w, end.w, way) / size.x,
                          engine::Lerp(start.h, end.h, way) / size.y};
        Object().SetActive(way < 1);
    };
    place(0);
    return engine::Animate(Object(), engine::TweenProperty::Position, seconds, place)
        .Ease(engine::Ease::InOutCubic);
}

}  // namespace casino::poker
