// Shows the numbers of a round one by one, as balls that fly to their places. The n-th ball is released half
// a second and n pauses after the draw began, whatever the frame rate. Variants adjust this one loop through
// its hooks, or replace it.
#pragma once

#include <span>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "keno/core/KenoChosenValue.h"

namespace casino::keno {

class KenoDrawAnimation : public engine::Component {
public:
    static inline engine::Ref<KenoDrawAnimation> instance;
    static inline engine::Event<int> OnChosenDrawn;
    static inline engine::Event<> OnBeginDrawAnimation;
    // The last ball has been shown. OnCompleteDrawAnimation follows, and with it the game moves the round on.
    static inline engine::Event<> OnDrawEnded;
    static inline engine::Event<> OnCompleteDrawAnimation;

    virtual void BeginAnimation();
    // Takes the last round's balls from the table.
    virtual void ClearChosenInstances();
    // Puts the balls of an earlier draw in their places, and raises no event.
    void ShowAgain(std::span<const int> numbers);
    bool IsDrawing() const { return isDrawing; }

protected:
    static constexpr float delayBeforeFirst = 0.5f;

    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnDisable() override { isDrawing = false; }

    // Shows all numbers of the round. When it returns, the draw ends and is complete.
    virtual engine::Routine DrawChosenLoop();
    // Without a pause, a ball comes in the same frame as the one before.
    virtual float GetPauseBefore(size_t position) const;
    // While this is true, the next ball waits, or after the last one the end of the draw.
    virtual bool IsHeld() const { return false; }
    // Shows one number: makes its ball and raises `OnChosenDrawn`.
    virtual void DrawChosen(size_t index, int value);
    KenoChosenValue* MakeBall(size_t index);
    virtual float GetFlightTime(size_t index) const;
    virtual void AnimationComplete();

    engine::Ref<engine::SceneObject> startPosition;
    std::vector<engine::Ref<engine::SceneObject>> targetPositions;
    engine::Ref<engine::SceneObject> ball;  // the template
    std::vector<engine::Ref<engine::SceneObject>> chosenInstances;
    engine::Ref<engine::SceneObject> machine;  // turns while the balls are drawn
    bool reverseDrawTargets = false;

private:
    engine::Routine Draw();
    // The places of the round's numbers in the order in which they are shown.
    std::vector<size_t> GetDrawOrder(size_t count) const;

    bool isDrawing = false;
};

}  // namespace casino::keno
