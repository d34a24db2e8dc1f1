#include "foundation/widgets/ScrollSnapRect.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

namespace casino {

REGISTER_COMPONENT(ScrollSnapRect);

namespace {

constexpr double secondsToFirstTurn = 4, secondsBetweenTurns = 8;

std::vector<engine::Ref<engine::SceneObject>> ShownChildren(const engine::SceneObject& parent) {
    std::vector<engine::Ref<engine::SceneObject>> shown;
    for (const auto& child : parent.Children())
        if (child->IsSwitchedOn() && !child->IsGone()) shown.emplace_back(*child);
    return shown;
}

}  // namespace

void ScrollSnapRect::Describe(engine::Fields& fields) {
    Touchable::Describe(fields);
    fields("content", content)("vertical", vertical)("startingPage", startingPage);
    fields("fastSwipeThresholdTime", fastSwipeThresholdTime);
    fields("fastSwipeThresholdDistance", fastSwipeThresholdDistance);
    fields("decelerationRate", decelerationRate)("prevButton", prevButton)("nextButton", nextButton);
    fields("pageSelectionIcons", pageSelectionIcons);
    fields("unselectedPage", unselectedPage)("selectedPage", selectedPage);
}

void ScrollSnapRect::OnEnable() {
    Object().clips = true;
    drag.reset();
    if (prevButton) Listen(prevButton->OnClick, &ScrollSnapRect::PreviousScreen);
    if (nextButton) Listen(nextButton->OnClick, &ScrollSnapRect::NextScreen);
    RestartAutoAdvance();
}

void ScrollSnapRect::Reset() {
    pages = ShownChildren(*content);
    drag.reset();
    InitPageSelection();
    SetPage(startingPage);
    RestartAutoAdvance();
}

int ScrollSnapRect::GetNearestPage() const { return Within(static_cast<int>(std::ceil(offset - 0.5f))); }

void ScrollSnapRect::SetPage(int page) {
    currentPage = Within(page);
    offset = static_cast<float>(currentPage);
    SetPageSelection(currentPage);
}

void ScrollSnapRect::LerpToPage(int page) { currentPage = Within(page); }

void ScrollSnapRect::TurnBy(int pageCount) {
    RestartAutoAdvance();
    LerpToPage(currentPage + pageCount);
}

void ScrollSnapRect::RestartAutoAdvance() {
    autoAdvance.Stop();
    if (IsActing() && pages.size() > 1) autoAdvance = Start(AutoAdvance());
}

engine::Routine ScrollSnapRect::AutoAdvance() {
    co_await engine::Seconds(secondsToFirstTurn);
    while (true) {
        if (!drag) LerpToPage(currentPage + 1 < std::ssize(pages) ? currentPage + 1 : 0);
        co_await engine::Seconds(secondsBetweenTurns);
    }
}

void ScrollSnapRect::OnFrame() {
    const auto target = static_cast<float>(currentPage);
    if (drag || offset == target) return;
    const auto seconds = static_cast<float>(engine::TheWorld().FrameLength());
    offset = std::lerp(offset, target, std::min(decelerationRate * seconds, 1.0f));
    if (std::abs(offset - target) * PageSize() < 0.5f) offset = target;
    SetPageSelection(GetNearestPage());
}

void ScrollSnapRect::OnLayout() {
    const engine::Vec2 step = vertical ? engine::Vec2{0, PageSize()} : engine::Vec2{PageSize(), 0};
    content->SetSize(Object().Size());
    content->at = {-std::round(step.x * offset), -std::round(step.y * offset)};
    float place = 0;
    for (const auto& page : pages) {
        if (page) {
            page->stretch.reset();
            page->SetSize(Object().Size());
            page->at = {step.x * place, step.y * place};
        }
        ++place;
    }
}

bool ScrollSnapRect::WantsDrag(const engine::Touch& touch) const {
    const engine::Vec2 way = touch.position - touch.start;
    return pages.size() > 1 && std::abs(Along(way)) > std::abs(way.x + way.y - Along(way));
}

void ScrollSnapRect::OnTouchDown(const engine::Touch&) { drag = Drag{engine::TheWorld().Now(), offset}; }

void ScrollSnapRect::OnTouchMove(const engine::Touch& touch) {
    if (!drag) return;
    const float pulled = drag->startOffset - Along(ToOwn(touch.position) - ToOwn(touch.start)) / PageSize();
    // Beyond the first and the last page, the pages follow the finger only a little.
    const float inside = std::clamp(pulled, 0.0f, static_cast<float>(Within(std::ssize(pages))));
    offset = std::lerp(inside, pulled, 0.2f);
    SetPageSelection(GetNearestPage());
}

void ScrollSnapRect::OnTouchUp(const engine::Touch&, bool) {
    if (!drag) return;
    const float distance = (offset - drag->startOffset) * PageSize();
    const bool isFastSwipe = engine::TheWorld().Now() - drag->startTime < fastSwipeThresholdTime &&
                             std::abs(distance) > fastSwipeThresholdDistance &&
                             std::abs(distance) < PageSize();
    drag.reset();
    isFastSwipe ? TurnBy(distance > 0 ? 1 : -1) : LerpToPage(GetNearestPage());
}

void ScrollSnapRect::OnTouchCancel() {
    if (std::exchange(drag, {})) LerpToPage(GetNearestPage());
}

void ScrollSnapRect::InitPageSelection() {
    pageSelectionImages.clear();
    if (unselectedPage.empty() || selectedPage.empty() || pages.empty()) return;
    const auto icons = pageSelectionIcons ? ShownChildren(*pageSelectionIcons) : decltype(pages)();
    if (icons.size() != pages.size())
        return engine::log::Warning(
            "Different count of pages and selection icons - will not show page selection");
    for (const auto& icon : icons) {
        if (!icon->Get<engine::Picture>())
            engine::log::Warning("Page selection icon at position {} is missing Image component",
                                 pageSelectionImages.size());
        pageSelectionImages.emplace_back(icon->Get<engine::Picture>());
    }
}

void ScrollSnapRect::SetPageSelection(int page) const {
    for (int index = 0; const auto& image : pageSelectionImages) {
        const std::string& picture = index++ == page ? selectedPage : unselectedPage;
        if (image && image->Name() != picture) image->SetName(picture);
    }
}

}  // namespace casino
