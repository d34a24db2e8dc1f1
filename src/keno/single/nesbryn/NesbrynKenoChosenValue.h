// A ball that bounces along waypoints before it goes to its place. The last one of a round hides its number
// under a bolt.
#pragma once

#include "engine/core/Tween.h"
#include "keno/core/KenoChosenValue.h"

namespace casino::keno {

class NesbrynKenoChosenValue : public KenoChosenValue {
public:
    struct Waypoint {
        engine::Vec2 position;
        bool isBounce;
    };
    static constexpr float secondsPerWaypoint = 0.06f;

    // Moves the ball from where it is through all waypoints.
    engine::Tween Follow(std::span<const Waypoint> path);
    void SetFinalBall() { ShowUnknown("", finalBoltSprite); }
    void Reveal(int value) { ShowUnknown(std::to_string(value), finalBlankSprite); }

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::string finalBoltSprite, finalBlankSprite;
};

}  // namespace casino::keno
