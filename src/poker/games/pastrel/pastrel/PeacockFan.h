// A row of feathers that unfolds whenever it is shown. Its children are the feathers, all upright and with
// their pivot at the quill; the later ones lie nearer the middle.
#pragma once

#include "engine/core/Component.h"

namespace casino::poker {

class PeacockFan : public engine::Component {
public:
    // From 0, folded, to 1.
    void SpreadTo(float wanted, float duration);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Arrange(float newSpread);

    float angle = 90;      // of the outermost feathers
    float sideScale = 1;   // their length, against the middle one's
    float spreadFrom = 0;  // when it is shown
    float seconds = 0.7f;
    float spread = 0;
};

}  // namespace casino::poker
