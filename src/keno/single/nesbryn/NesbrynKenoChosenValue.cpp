#include "keno/single/nesbryn/NesbrynKenoChosenValue.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "keno/single/nesbryn/NesbrynKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(NesbrynKenoChosenValue);

void NesbrynKenoChosenValue::Describe(engine::Fields& fields) {
    KenoChosenValue::Describe(fields);
    fields("boltPicture", finalBoltSprite)("blankPicture", finalBlankSprite);
}

engine::Tween NesbrynKenoChosenValue::Follow(std::span<const Waypoint> path) {
    const float seconds = secondsPerWaypoint * static_cast<float>(path.size());
    return engine::Animate(
               Object(), engine::TweenProperty::Position, seconds,
               [this, path]() -> engine::TweenApply {
                   return [this, path, start = Object().Position(), passed = size_t{0}](float part) mutable {
                       const float way = part * static_cast<float>(path.size());
                       const size_t next = std::min(static_cast<size_t>(way), path.size() - 1);
                       const engine::Vec2 from = next == 0 ? start : path[next - 1].position;
                       Object().SetPosition(
                           engine::Lerp(from, path[next].position, way - static_cast<float>(next)));
                       if (std::exchange(passed, next) == next || !path[next - 1].isBounce) return;
                       Object().rotation = static_cast<float>(engine::TheDecorRandom().Range(0, 360));
                       NesbrynKenoAudio::Bounce();
                   };
               })
        .Ease(engine::Ease::Linear);
}

}  // namespace casino::keno
