#include "foundation/widgets/Pager.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace casino {

REGISTER_COMPONENT(Pager);

void Pager::Describe(engine::Fields& fields) {
    fields("pages", pages)("next", next)("previous", previous)("pageNumber", pageNumber)("wraps", wraps);
}

void Pager::OnEnable() {
    Listen(next->OnClick, [this] { Show(current + 1); });
    Listen(previous->OnClick, [this] { Show(current - 1); });
    Show(0);
}

void Pager::Remove(engine::SceneObject& page) {
    std::erase_if(pages, [&](const auto& each) { return each.Get() == &page; });
    page.SetActive(false);
    Show(current);
}

void Pager::Show(int page) {
    const int last = static_cast<int>(pages.size()) - 1;
    if (wraps) page = page < 0 ? last : page > last ? 0 : page;
    current = std::clamp(page, 0, last);
    for (int index = 0; index <= last; ++index)
        pages[static_cast<size_t>(index)]->SetActive(index == current);
    next->SetInteractable(wraps || current < last);
    previous->SetInteractable(wraps || current > 0);
    if (pageNumber) pageNumber->SetText(std::to_string(current + 1) + " / " + std::to_string(last + 1));
}

}  // namespace casino
