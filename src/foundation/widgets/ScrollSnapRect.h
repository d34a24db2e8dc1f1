// Pages side by side (or one above the other) behind a window, of which one shows. A finger turns them, and
// so do two buttons; left alone they turn on their own. The pages are the active children of "Content".
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/ui/Touchable.h"

namespace engine {
class Button;
class Picture;
}  // namespace engine

namespace casino {

class ScrollSnapRect : public engine::Touchable {
public:
    int CurrentPage() const { return currentPage; }
    int GetNearestPage() const;
    // SetPage shows the page at once, LerpToPage glides to it.
    void SetPage(int page);
    void LerpToPage(int page);
    void NextScreen() { TurnBy(1); }
    void PreviousScreen() { TurnBy(-1); }
    // To be called when the pages have changed. Starts again from the starting page.
    void Reset();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { Reset(); }
    void OnFrame() override;
    void OnLayout() override;
    bool WantsDrag(const engine::Touch& touch) const override;
    void OnTouchDown(const engine::Touch& touch) override;
    void OnTouchMove(const engine::Touch& touch) override;
    void OnTouchUp(const engine::Touch& touch, bool isInside) override;
    void OnTouchCancel() override;

private:
    struct Drag {
        double startTime;
        float startOffset;
    };

    float Along(engine::Vec2 vector) const { return vertical ? vector.y : vector.x; }
    float PageSize() const { return std::max(1.0f, std::trunc(Along(Object().Size()))); }
    int Within(int page) const { return std::max(0, std::min(page, static_cast<int>(pages.size()) - 1)); }
    void TurnBy(int pageCount);
    void RestartAutoAdvance();
    engine::Routine AutoAdvance();
    void InitPageSelection();
    void SetPageSelection(int page) const;

    engine::Ref<engine::SceneObject> content;
    bool vertical = false;
    int startingPage = 0;
    float fastSwipeThresholdTime = 0.3f, fastSwipeThresholdDistance = 100, decelerationRate = 10;
    // All of these can be missing.
    engine::Ref<engine::Button> prevButton, nextButton;
    engine::Ref<engine::SceneObject> pageSelectionIcons;
    std::string unselectedPage, selectedPage;  // pictures

    std::vector<engine::Ref<engine::SceneObject>> pages;
    std::vector<engine::Ref<engine::Picture>> pageSelectionImages;
    int currentPage = 0;
    float offset = 0;  // in pages, so that it holds when the window changes its size
    std::optional<Drag> drag;
    engine::RunningRoutine autoAdvance;
};

}  // namespace casino
