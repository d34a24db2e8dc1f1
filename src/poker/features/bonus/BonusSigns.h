// A pair of signs, of which one always shows: that the bonus is on, or that it needs a higher bet.
#pragma once

#include "engine/core/Component.h"

namespace casino::poker {

class BonusSigns : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Refresh();

    engine::Ref<engine::SceneObject> bonusOn, betUp;
};

}  // namespace casino::poker
