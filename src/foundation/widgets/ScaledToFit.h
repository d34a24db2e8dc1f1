// Makes its object as large as fits into its parent, with all that is on it: for what was laid out for one
// shape of screen and is to show on all of them.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class ScaledToFit : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnLayout() override;

private:
    float largest = 1;  // scale
};

}  // namespace casino
