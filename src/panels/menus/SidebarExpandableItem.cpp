#include "panels/menus/SidebarExpandableItem.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino {

REGISTER_COMPONENT(SidebarExpandableItem);

void SidebarExpandableItem::Describe(engine::Fields& fields) { fields("content", content)("btn", btn); }

void SidebarExpandableItem::OnEnable() { Listen(btn->OnClick, &SidebarExpandableItem::Pressed); }

}  // namespace casino
