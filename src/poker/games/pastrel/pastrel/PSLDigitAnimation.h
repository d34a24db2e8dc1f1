// The number on the bonus card, which then flies to the multiplier box.
#pragma once

#include "engine/ui/Label.h"

namespace casino::poker {

// Writes "5X", with a smaller X.
void ShowMultiplier(engine::Label& label, int multiplier);

class PSLDigitAnimation : public engine::Component {
public:
    void SetFrame(int multiplier) { ShowMultiplier(Need<engine::Label>(), multiplier); }
    void SetX() { Need<engine::Label>().SetText("X"); }
};

}  // namespace casino::poker
