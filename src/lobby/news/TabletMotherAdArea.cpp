#include "lobby/news/TabletMotherAdArea.h"

#include "engine/core/Fields.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(TabletMotherAdArea);
REGISTER_COMPONENT(KenoTabletMotherAdArea);

void TabletMotherAdArea::Describe(engine::Fields& fields) { fields("bigHitInterface", bigHitInterface); }

void TabletMotherAdArea::OnEnable() {
    MotherLoggedInArea::OnEnable();
    Listen(Connection::onNetworkStateChange, [this](bool) { UpdateUI(); });
}

void TabletMotherAdArea::UpdateUI() { bigHitInterface->Hide(!Connection::IsConnected()); }

}  // namespace casino
