// Shows the numbers of a round one by one, as balls that fly to their places. The n-th ball is released half
// a second and n times the game's speed after the draw began, whatever the frame rate. Variants bend the one
// loop by its hooks.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino::keno {

// A drawn ball with its number.
class KenoChosenValue : public engine::Component {
public:
    virtual void Init(int value, engine::Vec2 target, float duration);

protected:
    void Describe(engine::Fields& fields) override;
    void MoveToFinalPosition(engine::Vec2 target, float duration);
    virtual void Land();

private:
    engine::Ref<engine::Label> valueText;
    engine::Ref<engine::Picture> image;
    std::string picture = "keno/ball", hitPicture = "keno/ball-hit";
    engine::Color textColor = engine::black, hitTextColor = engine::black;
    bool isHit = false;
};

class KenoDrawAnimation : public engine::Component {
public:
    static inline engine::Ref<KenoDrawAnimation> instance;
    static inline engine::Event<int> OnChosenDrawn;
    static inline engine::Event<> OnBeginDrawAnimation;
    static inline engine::Event<> OnCompleteDrawAnimation;

    virtual void BeginAnimation();
    // Takes the last round's balls from the table.
    virtual void ClearChosenInstances();
    bool IsDrawing() const { return isDrawing; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnDisable() override { isDrawing = false; }

    // The places of the round's numbers in the order in which they are shown.
    virtual std::vector<size_t> GetDrawOrder(size_t count) const;
    // Without one, a ball comes in the same frame as the one before.
    virtual float GetPauseBefore(size_t position) const;
    // While it is true, the next ball waits, and after the last one the end of the draw.
    virtual bool IsHeld() const { return false; }
    // Shows one number: makes its ball and tells everybody.
    virtual void DrawChosen(size_t index, int value);
    virtual KenoChosenValue* MakeBall(size_t index, int value);
    virtual float GetFlightTime(size_t index) const;
    virtual void AnimationComplete();

    engine::Ref<engine::SceneObject> startPosition;
    std::vector<engine::Ref<engine::SceneObject>> targetPositions;
    engine::Ref<engine::SceneObject> ball;  // the template
    std::vector<engine::Ref<engine::SceneObject>> chosenInstances;

private:
    engine::Routine DrawChosenLoop();

    engine::Ref<engine::SceneObject> machine;  // turns while the balls are drawn
    bool reverseDrawTargets = false;
    float delayBeforeFirst = 0.5f;
    bool isDrawing = false;
};

}  // namespace casino::keno
