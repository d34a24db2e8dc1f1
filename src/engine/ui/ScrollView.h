// A window onto something larger that moves under the finger, glides on when it is let go, and gives way
// softly at its ends. The wheel moves it too, as do the bar, Page Up and Page Down.
#pragma once

#include "engine/ui/Touchable.h"

namespace engine {

class ScrollView : public Touchable {
public:
    // How far the content has moved, from 0 to MaxOffset.
    float Offset() const { return offset; }
    float MaxOffset() const;
    // Where it comes to rest.
    float Destination() const { return target.value_or(offset); }
    void SetOffset(float newOffset);
    void ScrollTo(float newOffset);
    // Brings something inside the content into sight, at once or by gliding there.
    void ScrollTo(const SceneObject& inside, bool atOnce = false);
    // Keeps what is in sight in its place, even under a finger or while gliding, when this much is removed
    // above it.
    void GiveWay(float length);

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnFrame() override;
    void OnLayout() override;
    void OnTouchDown(const Touch& touch) override;
    void OnTouchMove(const Touch& touch) override;
    void OnTouchUp(const Touch& touch, bool isInside) override;
    void OnTouchCancel() override { LetGo(); }
    bool WantsDrag(const Touch& touch) const override;
    bool OnWheel(Vec2 steps) override;
    bool OnKey(std::string_view name) override;
    void OnFocusInside(const SceneObject& inside) override { ScrollTo(inside); }

private:
    enum class Hold : uint8_t { Nothing, Content, Bar };

    float Along(Vec2 vector) const { return horizontal ? vector.x : vector.y; }
    float Length() const { return Along(Object().Size()); }
    void LetGo();
    bool IsOnBar(Vec2 screenPoint) const;
    void PlaceBar();

    Ref<SceneObject> content, bar, thumb;
    bool horizontal = false;

    float offset = 0;
    std::optional<float> target;  // where it is gliding to
    float easeRate = 0;           // the larger, the sooner it is there
    Hold hold = Hold::Nothing;
    float pulled = 0;  // where the finger has drawn it, also beyond the ends
    float speed = 0, moved = 0;
};

}  // namespace engine
