// The side panel of the partner's lobby, with the sales material.
#pragma once

#include "foundation/dialogs/SlidingPanel.h"

namespace casino {

class OrmundSidebar : public SlidingPanel {
public:
    static inline engine::Ref<OrmundSidebar> instance;

protected:
    void OnWake() override { instance = this; }
};

}  // namespace casino
