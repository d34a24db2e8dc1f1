// The corner of a tablet's lobby that shows the big hit to those who may see it while there is a connection,
// and the house's own advert otherwise.
#pragma once

#include "lobby/account/MotherLoggedInArea.h"
#include "lobby/news/BigHitInterface.h"

namespace casino {

class TabletMotherAdArea : public MotherLoggedInArea {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void UpdateUI() override;

private:
    engine::Ref<MotherBigHitInterface> bigHitInterface;
};

// The keno tablet's advert area, which works like poker's.
class KenoTabletMotherAdArea : public TabletMotherAdArea {};

}  // namespace casino
