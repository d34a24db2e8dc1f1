// The developers' testing panel, for the side menu that leads there.
#pragma once

#include "foundation/ports/Port.h"

namespace casino {

class DeveloperPanel : public Port<DeveloperPanel> {
public:
    virtual void Show() = 0;
};

}  // namespace casino
