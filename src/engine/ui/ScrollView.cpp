#include "engine/ui/ScrollView.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace engine {

REGISTER_COMPONENT(ScrollView);

namespace {

constexpr float glideEaseRate = 3.5f, jumpEaseRate = 12;  // a second
constexpr float wheelStep = 90;
constexpr float shortestThumb = 40;
constexpr float longestSlip = 48;

}  // namespace

void ScrollView::Describe(Fields& fields) {
    Touchable::Describe(fields);
    fields("content", content)("bar", bar)("thumb", thumb)("horizontal", horizontal);
}

void ScrollView::OnWake() {
    Object().clips = true;
    if (!content) throw std::runtime_error("a scroll view needs something named Content inside it");
    if (!bar) return;
    bar->blocksTouches = true;
    bar->SetIndex(-1);  // above the content
}

float ScrollView::MaxOffset() const { return std::max(0.0f, Along(content->Size()) - Length()); }

void ScrollView::SetOffset(float newOffset) {
    target.reset();
    offset = pulled = std::clamp(newOffset, 0.0f, MaxOffset());
}

void ScrollView::GiveWay(float length) {
    offset = pulled = std::max(0.0f, offset - length);
    if (target) *target -= length;
}

void ScrollView::ScrollTo(float newOffset) {
    target = std::clamp(newOffset, 0.0f, MaxOffset());
    easeRate = jumpEaseRate;
}

void ScrollView::ScrollTo(const SceneObject& inside, bool atOnce) {
    constexpr float margin = 16;
    content->LayOutNow();
    const auto toContent = content->ToWorld().Inverse();
    if (!toContent) return;
    const Rect place = (*toContent * inside.ToWorld()).Bounds(inside.Area());
    const float first = Along(place.Position()) - margin,
                last = Along({place.Right(), place.Bottom()}) + margin;
    const float now = Destination();
    const float wished = first < now ? first : std::max(now, std::min(first, last - Length()));
    atOnce ? SetOffset(wished) : ScrollTo(wished);
}

void ScrollView::OnFrame() {
    const auto seconds = static_cast<float>(TheWorld().FrameLength());
    if (hold == Hold::Content && seconds > 0)
        speed = Lerp(speed, std::exchange(moved, 0) / seconds, std::min(1.0f, seconds * 20));
    if (!target) return;
    offset = Lerp(*target, offset, std::exp(-easeRate * seconds));
    if (std::abs(offset - *target) > 0.3f) return;
    offset = *target;
    target.reset();
}

void ScrollView::OnLayout() {
    content->LayOutNow();
    const float end = MaxOffset();
    if (target) target = std::clamp(*target, 0.0f, end);
    if (hold == Hold::Nothing && !target && offset > end) offset = end;
    (horizontal ? content->at.x : content->at.y) = -std::round(offset);
    PlaceBar();
}

void ScrollView::PlaceBar() {
    if (!bar || !thumb) return;
    const float end = MaxOffset(), way = Along(bar->Size());
    if (bar->IsSwitchedOn() != (end > 0)) bar->SetActive(end > 0);
    const float length = std::clamp(way * Length() / (Length() + end), std::min(shortestThumb, way), way);
    const float place = end > 0 ? std::clamp(offset / end, 0.0f, 1.0f) * (way - length) : 0;
    thumb->at = horizontal ? Vec2{place, thumb->at.y} : Vec2{thumb->at.x, place};
    thumb->SetSize(horizontal ? Vec2{length, thumb->Size().y} : Vec2{thumb->Size().x, length});
}

bool ScrollView::IsOnBar(Vec2 screenPoint) const {
    return bar && thumb && bar->IsActive() && bar->Contains(screenPoint);
}

bool ScrollView::WantsDrag(const Touch& touch) const {
    if (IsOnBar(touch.start)) return true;
    const Vec2 way = touch.position - touch.start;
    // A finger that comes down on it while it glides stops it, and presses nothing.
    if (way == Vec2{}) return target && std::abs(*target - offset) > 20;
    // One that is drawn this far, even across it or where there is no more to see, presses nothing either.
    if (way.Length() > longestSlip) return true;
    return MaxOffset() > 0 && std::abs(Along(way)) > std::abs(way.x + way.y - Along(way));
}

void ScrollView::OnTouchDown(const Touch& touch) {
    hold = IsOnBar(touch.start) ? Hold::Bar : Hold::Content;
    target.reset();
    pulled = offset;
    speed = moved = 0;
    if (hold == Hold::Content || thumb->Contains(touch.start)) return;
    // Beside the thumb, its middle comes to the finger.
    const Vec2 middle = thumb->ToWorld().Apply(thumb->Size() / 2);
    OnTouchMove({.moved = touch.start - middle});
}

void ScrollView::OnTouchMove(const Touch& touch) {
    const float end = MaxOffset(), way = Along(touch.moved / Object().ToWorld().Scale());
    if (hold == Hold::Bar) {
        const float room = Along(bar->Size() - thumb->Size());
        if (room > 0) pulled += way / room * end;
        target.reset();  // such as the wheel's
        offset = std::clamp(pulled, 0.0f, end);
        return;
    }
    moved -= way;
    pulled -= way;
    // Beyond its ends the content follows the finger less and less.
    const float inside = std::clamp(pulled, 0.0f, end), beyond = pulled - inside, most = Length() / 4;
    offset = inside + (end > 0 ? beyond * most / (most + std::abs(beyond)) : 0);
}

void ScrollView::OnTouchUp(const Touch&, bool) { LetGo(); }

void ScrollView::LetGo() {
    const Hold held = std::exchange(hold, Hold::Nothing);
    if (held != Hold::Content) return;
    const bool isBeyond = offset < 0 || offset > MaxOffset();
    if (!isBeyond && std::abs(speed) < 50) return;
    ScrollTo(isBeyond ? offset : offset + speed / glideEaseRate);
    easeRate = isBeyond ? jumpEaseRate : glideEaseRate;
}

bool ScrollView::OnWheel(Vec2 steps) {
    const float by = horizontal && steps.x != 0 ? steps.x : -steps.y;
    const float before = Destination(), end = MaxOffset();
    // At the end of the content, the wheel is left to what lies around this view.
    if (by == 0 || (by < 0 ? before <= 0 : before >= end)) return false;
    ScrollTo(before + by * wheelStep);
    return true;
}

bool ScrollView::OnKey(std::string_view name) {
    if (MaxOffset() <= 0) return false;
    const float now = Destination(), page = Length() * 0.9f;
    if (name == "PageDown")
        ScrollTo(now + page);
    else if (name == "PageUp")
        ScrollTo(now - page);
    else if (name == "Home")
        ScrollTo(0);
    else if (name == "End")
        ScrollTo(MaxOffset());
    else
        return false;
    return true;
}

}  // namespace engine
