// Of its children, which are named after results, shows those that the game type pays. Their "Title"
// says what the pay table calls the result.
#pragma once

#include "engine/core/Component.h"

namespace casino::poker {

class PaidResults : public engine::Component {
protected:
    void OnEnable() override;
};

}  // namespace casino::poker
