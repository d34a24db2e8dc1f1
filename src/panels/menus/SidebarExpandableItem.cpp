#include "panels/menus/SidebarExpandableItem.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScrollView.h"

namespace casino {

REGISTER_COMPONENT(SidebarExpandableItem);

void SidebarExpandableItem::Describe(engine::Fields& fields) { fields("content", content)("btn", btn); }

void SidebarExpandableItem::OnEnable() { Listen(btn->OnClick, &SidebarExpandableItem::Pressed); }

void SidebarExpandableItem::Pressed() {
    engine::TheInput().IgnoreSecondTap();
    content->SetActive(!content->IsSwitchedOn());
    auto* menu = Object().GetInParents<engine::ScrollView>();
    if (menu && content->IsSwitchedOn()) menu->ScrollTo(Object());
}

}  // namespace casino
