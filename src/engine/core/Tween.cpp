#include "engine/core/Tween.h"

#include <numbers>

#include "engine/core/Failure.h"
#include "engine/core/World.h"

namespace engine {

struct TweenState {
    Ref<const Living> owner;
    TweenProperty property;
    double seconds;
    std::function<std::function<void(float)>()> begin;
    engine::Ease ease = engine::Ease::OutQuad;
    double start = 0;
    double delay = 0;
    int times = 1;
    bool swings = false;
    bool isRunning = true;
    std::function<void(float)> apply;
    std::function<void()> onDone;

    void ApplyPart(float part) {
        if (!apply) apply = begin();
        apply(part);
    }
    float LastPart() const { return swings && times % 2 == 0 ? 0.0f : 1.0f; }
    void Finish() {
        isRunning = false;
        ApplyPart(LastPart());  // the curve ends where it should, to the last bit
        // The last step may have been the end of its owner.
        if (const auto done = std::exchange(onDone, nullptr); done && owner) done();
    }
};

namespace {

float OutBounce(float part) {
    constexpr float strength = 7.5625f, step = 2.75f;
    if (part < 1 / step) return strength * part * part;
    if (part < 2 / step) return strength * (part - 1.5f / step) * (part - 1.5f / step) + 0.75f;
    if (part < 2.5f / step) return strength * (part - 2.25f / step) * (part - 2.25f / step) + 0.9375f;
    return strength * (part - 2.625f / step) * (part - 2.625f / step) + 0.984375f;
}

// Every family of eases is given by its way in; the way out is that mirrored, and in-out is half of each.
float In(Ease in, float part) {
    switch (in) {
        case Ease::InQuad:
            return part * part;
        case Ease::InCubic:
            return part * part * part;
        case Ease::InSine:
            return 1 - std::cos(part * std::numbers::pi_v<float> / 2);
        case Ease::InCircular:
            return 1 - std::sqrt(std::max(0.0f, 1 - part * part));
        case Ease::InBack:
            return part * part * (2.70158f * part - 1.70158f);
        default:
            return part;
    }
}
float Out(Ease in, float part) { return 1 - In(in, 1 - part); }
float InOut(Ease in, float part) {
    return part < 0.5f ? In(in, part * 2) / 2 : 0.5f + Out(in, part * 2 - 1) / 2;
}

}  // namespace

float Eased(Ease ease, float part) {
    switch (ease) {
        case Ease::Linear:
            return part;
        case Ease::InQuad:
        case Ease::InCubic:
        case Ease::InSine:
        case Ease::InCircular:
        case Ease::InBack:
            return In(ease, part);
        case Ease::OutQuad:
            return Out(Ease::InQuad, part);
        case Ease::OutCubic:
            return Out(Ease::InCubic, part);
        case Ease::OutSine:
            return Out(Ease::InSine, part);
        case Ease::OutCircular:
            return Out(Ease::InCircular, part);
        case Ease::OutBack:
            return Out(Ease::InBack, part);
        case Ease::InOutQuad:
            return InOut(Ease::InQuad, part);
        case Ease::InOutCubic:
            return InOut(Ease::InCubic, part);
        case Ease::InOutSine:
            return InOut(Ease::InSine, part);
        case Ease::InOutCircular:
            return InOut(Ease::InCircular, part);
        case Ease::InOutBack:
            return InOut(Ease::InBack, part);
        case Ease::OutBounce:
            return OutBounce(part);
        case Ease::OutElastic:
            break;
    }
    if (part <= 0 || part >= 1) return part;
    return std::pow(2.0f, -10 * part) * std::sin((part * 10 - 0.75f) * 2 * std::numbers::pi_v<float> / 3) + 1;
}

Tween Tween::Ease(engine::Ease ease) const {
    state->ease = ease;
    return *this;
}
Tween Tween::Delay(float seconds) const {
    state->delay = seconds;
    return *this;
}
Tween Tween::Loop(int times, bool swings) const {
    state->times = times;
    state->swings = swings;
    return *this;
}
Tween Tween::OnDone(std::function<void()> handler) const {
    state->onDone = std::move(handler);
    return *this;
}

bool Tween::IsRunning() const { return state && state->isRunning && state->owner; }

void Tween::Complete() {
    if (IsRunning()) state->Finish();
}

void Tween::Stop() {
    if (state) state->isRunning = false;
}

Tween Tweens::Start(std::shared_ptr<TweenState> state) {
    if (state->property != TweenProperty::Other)
        for (const auto& other : running)
            if (other->property == state->property && other->owner == state->owner) other->isRunning = false;
    state->start = TheWorld().NowFor(state->owner.Get());
    running.push_back(state);
    return Tween(std::move(state));
}

void Tweens::Advance() {
    // Tweens that are started by these steps take their own first step in the next frame.
    const size_t count = running.size();
    for (size_t index = 0; index < count; ++index) {
        const std::shared_ptr<TweenState> tween = running[index];
        const Living* owner = tween->owner.Get();
        if (!tween->isRunning || !owner || !TheWorld().IsMoving(owner)) continue;
        const double passed = now - tween->start - tween->delay;
        if (passed < -timeGrace) continue;
        Guarded(owner, [&] {
            const double runs = tween->seconds > 0  ? std::max(passed, 0.0) / tween->seconds
                                : tween->times == 0 ? 0
                                                    : tween->times;
            if (tween->times > 0 && runs >= tween->times - 1e-6) return tween->Finish();
            const double part = runs - std::floor(runs);
            const bool isBack = tween->swings && static_cast<long>(runs) % 2 == 1;
            tween->ApplyPart(Eased(tween->ease, static_cast<float>(isBack ? 1 - part : part)));
        });
    }
    std::erase_if(running, [](const auto& tween) { return !tween->isRunning || !tween->owner; });
}

bool Tweens::IsRunning(const Living& owner, TweenProperty property) const {
    return std::ranges::any_of(running, [&](const auto& tween) {
        return tween->isRunning && tween->property == property && tween->owner == &owner;
    });
}

void Tweens::StopAllOf(const Living& owner) {
    for (const auto& tween : running)
        if (tween->owner == &owner) tween->isRunning = false;
}

bool IsTweening(const Living& owner, TweenProperty property) {
    return TheWorld().tweens.IsRunning(owner, property);
}
void StopTweens(const Living& owner) { TheWorld().tweens.StopAllOf(owner); }

Tween Animate(const Living& owner, TweenProperty property, float seconds, std::function<TweenApply()> begin) {
    return TheWorld().tweens.Start(std::make_shared<TweenState>(
        TweenState{.owner = owner, .property = property, .seconds = seconds, .begin = std::move(begin)}));
}
Tween Animate(const Living& owner, TweenProperty property, float seconds, TweenApply apply) {
    return Animate(owner, property, seconds, [apply = std::move(apply)] { return apply; });
}

namespace {

// A tween from the value that the object has at the first step to the given one, ending exactly there.
template <class V, class Read, class Write>
Tween Change(SceneObject& object, TweenProperty property, V to, float seconds, Read read, Write write) {
    return Animate(object, property, seconds, [&object, to, read, write]() -> TweenApply {
        return [&object, from = read(object), to, write](float part) {
            write(object, part == 1 ? to : Lerp(from, to, part));
        };
    });
}

// A point on the smooth curve through all the given points.
Vec2 OnCatmullRom(const std::vector<Vec2>& points, size_t index, float part) {
    const Vec2 b = points[index], c = points[index + 1];
    const Vec2 a = index > 0 ? points[index - 1] : b * 2 - c;
    const Vec2 d = index + 2 < points.size() ? points[index + 2] : c * 2 - b;
    const float square = part * part, cube = square * part;
    return (b * 2 + (c - a) * part + (a * 2 - b * 5 + c * 4 - d) * square + (b * 3 - a - c * 3 + d) * cube) /
           2;
}

}  // namespace

Tween MoveTo(SceneObject& object, Vec2 at, float seconds) {
    return Change(
        object, TweenProperty::Position, at, seconds, [](SceneObject& it) { return it.at; },
        [](SceneObject& it, Vec2 value) { it.at = value; });
}
Tween MovePositionTo(SceneObject& object, Vec2 position, float seconds) {
    return Change(
        object, TweenProperty::Position, position, seconds, [](SceneObject& it) { return it.Position(); },
        [](SceneObject& it, Vec2 value) { it.SetPosition(value); });
}
Tween MoveWorldTo(SceneObject& object, Vec2 position, float seconds) {
    return Change(
        object, TweenProperty::Position, position, seconds,
        [](SceneObject& it) { return it.WorldPosition(); },
        [](SceneObject& it, Vec2 value) { it.SetWorldPosition(value); });
}
Tween ScaleTo(SceneObject& object, Vec2 scale, float seconds) {
    return Change(
        object, TweenProperty::Scale, scale, seconds, [](SceneObject& it) { return it.scale; },
        [](SceneObject& it, Vec2 value) { it.scale = value; });
}
Tween ScaleTo(SceneObject& object, float scale, float seconds) {
    return ScaleTo(object, Vec2{scale, scale}, seconds);
}
Tween FadeTo(SceneObject& object, float alpha, float seconds) {
    return Change(
        object, TweenProperty::Alpha, alpha, seconds, [](SceneObject& it) { return it.alpha; },
        [](SceneObject& it, float value) { it.alpha = std::clamp(value, 0.0f, 1.0f); });
}

Tween RotateTo(SceneObject& object, float degrees, float seconds) {
    return Animate(object, TweenProperty::Rotation, seconds, [&object, degrees]() -> TweenApply {
        const float from = object.rotation, way = std::remainder(degrees - from, 360.0f);
        return [&object, from, way, degrees](float part) {
            object.rotation = part == 1 ? degrees : from + way * part;
        };
    });
}

Tween RotateBy(SceneObject& object, float degrees, float seconds) {
    return Animate(object, TweenProperty::Rotation, seconds, [&object, degrees]() -> TweenApply {
        return [&object, from = object.rotation, degrees](float part) {
            object.rotation = from + degrees * part;
        };
    });
}

Tween MoveAlong(SceneObject& object, std::vector<Vec2> positions, float seconds) {
    return Animate(object, TweenProperty::Position, seconds, [&object, positions]() -> TweenApply {
        std::vector<Vec2> points{object.Position()};
        points.insert(points.end(), positions.begin(), positions.end());
        return [&object, points](float part) {
            if (points.size() == 1) return;
            const float way = std::clamp(part, 0.0f, 1.0f) * static_cast<float>(points.size() - 1);
            const size_t index = std::min(static_cast<size_t>(way), points.size() - 2);
            const float rest = way - static_cast<float>(index);
            object.SetPosition(part == 1 ? points.back() : OnCatmullRom(points, index, rest));
        };
    });
}

Tween CountTo(const Living& owner, int from, int to, float seconds, std::function<void(int)> step) {
    return Animate(owner, TweenProperty::Number, seconds,
                   [from, to, step, last = std::optional<int>()](float part) mutable {
                       const double way = part * (static_cast<double>(to) - from);
                       const int value = part == 1 ? to : static_cast<int>(from + std::trunc(way));
                       if (last == value) return;
                       last = value;
                       step(value);
                   })
        .Ease(Ease::Linear);
}

Tween ColorTo(const Living& owner, Color from, Color to, float seconds, std::function<void(Color)> step) {
    return Animate(owner, TweenProperty::Color, seconds,
                   [from, to, step](float part) { step(Lerp(from, to, part)); });
}

Tween Punch(SceneObject& object, float amount, float seconds) {
    return Animate(object, TweenProperty::Scale, seconds,
                   [&object, amount](float part) {
                       const float swing =
                           std::sin(part * 3 * std::numbers::pi_v<float>) * (1 - part) * (1 - part);
                       object.scale = part == 1 ? Vec2{1, 1} : Vec2{1, 1} * (1 + amount * swing);
                   })
        .Ease(Ease::Linear);
}

// Changes only how the object looks: a shake that replaces another one leaves the object where it was.
Tween Shake(SceneObject& object, float distance, float seconds) {
    return Animate(object, TweenProperty::Shake, seconds,
                   [&object, distance](float part) {
                       const float left = distance * (1 - part);
                       object.effect.shift = {std::sin(part * 47) * left, std::cos(part * 31) * left / 2};
                   })
        .Ease(Ease::Linear);
}

}  // namespace engine
