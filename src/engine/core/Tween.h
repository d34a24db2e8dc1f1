// A value on its way to another, over some time and along a curve. Made by the functions below; a tween that
// nobody holds runs on. It ends exactly on its target; its first step never comes inside the call that starts
// it; a new tween of the same property of the same object replaces the old one, which neither completes nor
// calls anybody.
//
//     MoveTo(ball, {40, 60}, 0.3f).Ease(Ease::OutBack).Delay(0.1f).OnDone([this] { Landed(); });
//     co_await FadeTo(panel, 0, 0.2f);
//
// What takes several steps is a routine: see Routine.h.
#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "engine/draw/Geometry.h"

namespace engine {

class SceneObject;

enum class Ease : uint8_t {
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InSine,
    OutSine,
    InOutSine,
    InCircular,
    OutCircular,
    InOutCircular,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce
};

// Where the curve stands after the given part (0 to 1) of the time.
float Eased(Ease ease, float part);

// What a tween changes; two tweens of one object and property cannot run at once, except for Other.
enum class TweenProperty : uint8_t { Position, Scale, Rotation, Alpha, Color, Fill, Number, Shake, Other };

struct TweenState;

class Tween {
public:
    Tween() = default;
    explicit Tween(std::shared_ptr<TweenState> state) : state(std::move(state)) {}

    Tween Ease(engine::Ease ease) const;
    Tween Delay(float seconds) const;
    // How often it runs in all; 0 is for ever. When it swings, every second run goes backwards.
    Tween Loop(int times = 0, bool swings = false) const;
    Tween OnDone(std::function<void()> handler) const;

    bool IsRunning() const;
    // Jumps to the end and runs OnDone.
    void Complete();
    // Leaves everything where it is; OnDone is not called.
    void Stop();

    // For waiting in a routine until it has ended or was stopped: co_await tween.
    Until operator co_await() const {
        return Until([held = *this] { return !held.IsRunning(); });
    }

private:
    friend class Tweens;
    std::shared_ptr<TweenState> state;
};

// The general form: `begin` is called at the first step and gives the function that applies a part (0 to 1,
// or a little beyond where the ease swings past).
using TweenApply = std::function<void(float)>;
Tween Animate(const Living& owner, TweenProperty property, float seconds, std::function<TweenApply()> begin);
// The same without `begin`, where no value has to be read at the first step.
Tween Animate(const Living& owner, TweenProperty property, float seconds, TweenApply apply);

Tween MoveTo(SceneObject& object, Vec2 at, float seconds);                // its `at`
Tween MovePositionTo(SceneObject& object, Vec2 position, float seconds);  // its pivot, in the parent
Tween MoveWorldTo(SceneObject& object, Vec2 position, float seconds);     // its pivot, on the screen
// Along a smooth curve through all points, from where it is.
Tween MoveAlong(SceneObject& object, std::vector<Vec2> positions, float seconds);
Tween ScaleTo(SceneObject& object, Vec2 scale, float seconds);
Tween ScaleTo(SceneObject& object, float scale, float seconds);
Tween RotateTo(SceneObject& object, float degrees, float seconds);  // the short way round
Tween RotateBy(SceneObject& object, float degrees, float seconds);  // also several full turns
Tween FadeTo(SceneObject& object, float alpha, float seconds);
// From one whole number to another; `step` is given each new one, and the last one for certain.
Tween CountTo(const Living& owner, int from, int to, float seconds, std::function<void(int)> step);
Tween ColorTo(const Living& owner, Color from, Color to, float seconds, std::function<void(Color)> step);
// Swells (or shrinks) and ends at scale 1; shakes and comes to rest.
Tween Punch(SceneObject& object, float amount, float seconds);
Tween Shake(SceneObject& object, float distance, float seconds);

bool IsTweening(const Living& owner, TweenProperty property);
void StopTweens(const Living& owner);

// All running tweens of a world.
class Tweens {
public:
    explicit Tweens(const double& now) : now(now) {}

    Tween Start(std::shared_ptr<TweenState> state);
    void Advance();
    bool IsRunning(const Living& owner, TweenProperty property) const;
    void StopAllOf(const Living& owner);
    size_t Count() const { return running.size(); }

private:
    const double& now;
    std::vector<std::shared_ptr<TweenState>> running;
};

}  // namespace engine
