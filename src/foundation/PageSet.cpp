#include "foundation/PageSet.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace casino {

void PageSet::Describe(engine::Fields& fields) {
    fields("pages", pages)("tabs", tabs)("next", next)("previous", previous)("pageNumber", pageNumber)("first", current);
}

void PageSet::OnEnable() {
    for (size_t page = 0; page < tabs.size(); ++page)
        Listen(tabs[page]->OnClick, [this, page] { Show(static_cast<int>(page)); });
    if (next) Listen(next->OnClick, [this] { Show(current + 1); });
    if (previous) Listen(previous->OnClick, [this] { Show(current - 1); });
    Show(current);
}

void PageSet::Show(int page) {
    current = std::clamp(page, 0, std::max(Count() - 1, 0));
    for (int index = 0; index < Count(); ++index) pages[static_cast<size_t>(index)]->SetActive(index == current);
    for (int index = 0; index < std::ssize(tabs); ++index) tabs[static_cast<size_t>(index)]->SetInteractable(index != current);
    if (next) next->SetInteractable(current + 1 < Count());
    if (previous) previous->SetInteractable(current > 0);
    if (pageNumber) pageNumber->SetText(std::to_string(current + 1) + " / " + std::to_string(Count()));
    OnShown.Raise(current);
}

}  // namespace casino
