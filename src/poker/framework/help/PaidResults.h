// Shows those of its children whose results the game type pays. Each child is named after its result, and its
// "Title" says what the pay table calls that.
#pragma once

#include "engine/core/Component.h"

namespace casino::poker {

class PaidResults : public engine::Component {
protected:
    void OnEnable() override;
};

}  // namespace casino::poker
