// Shows and hides its object with everything below it. All of it stays active either way.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class CanvasGroupHelper : public engine::Component {
public:
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

private:
    void SetShown(bool isShown);
};

}  // namespace casino
