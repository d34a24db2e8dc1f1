#include "poker/games/wheels/drelvin/DrelvinCarousel.h"

#include "engine/core/Fields.h"
#include "poker/games/wheels/drelvin/DrelvinAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinCarousel);

namespace {

constexpr int carouselPlaces = 3;

}  // namespace

void DrelvinCarousel::Describe(engine::Fields& fields) { fields("wheels", wheels); }

WheelType DrelvinCarousel::WheelAt(int place, WheelType front) const {
    return static_cast<WheelType>((static_cast<int>(front) - 1 + place) % carouselPlaces + 1);
}

engine::Vec2 DrelvinCarousel::PositionOf(int place) const {
    return {place == 0 ? 0 : place == 1 ? -sideDistance : sideDistance, 0};
}

engine::Routine DrelvinCarousel::LowerCarousel() {
    constexpr float seconds = 1.4f;
    for (int place = carouselPlaces - 1; place >= 0; --place) {
        DrelvinWheel& wheel = GetWheel(WheelAt(place, WheelType::Gold));
        const float scale = place == 0 ? 1 : backScale;
        engine::SceneObject& object = wheel.Object();
        wheel.ResetDialPosition();
        object.SetIndex(-1);
        object.scale = {scale, scale};
        object.at = PositionOf(place) - engine::Vec2{0, hiddenBy};
        engine::MoveTo(object, PositionOf(place), seconds).Ease(engine::Ease::OutCubic);
    }
    co_await engine::Seconds(seconds);
}

engine::Routine DrelvinCarousel::StartCarousel(WheelType type) {
    constexpr float turnTime = 1.1f, riseTime = 0.8f;
    if (type != WheelType::Gold) {
        DrelvinAudioManager::Play("drelvin-switch");
        GetWheel(type).Object().SetIndex(-1);
        for (int place = 0; place < carouselPlaces; ++place) {
            engine::SceneObject& object = GetWheel(WheelAt(place, type)).Object();
            engine::MoveTo(object, PositionOf(place), turnTime).Ease(engine::Ease::InOutCubic);
            engine::ScaleTo(object, place == 0 ? 1 : backScale, turnTime).Ease(engine::Ease::InOutCubic);
        }
        co_await engine::Seconds(turnTime);
    }
    co_await engine::Seconds(0.5);
    DrelvinAudioManager::Play("drelvin-returns");
    for (int place = 1; place < carouselPlaces; ++place) RaiseWheel(WheelAt(place, type), riseTime);
    co_await engine::Seconds(riseTime);
}

void DrelvinCarousel::RaiseWheel(WheelType type, float seconds) const {
    engine::SceneObject& object = GetWheel(type).Object();
    engine::MoveTo(object, {object.at.x, -hiddenBy}, seconds).Ease(engine::Ease::InCubic);
}

}  // namespace casino::poker
