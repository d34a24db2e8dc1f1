// A visiting wheel that begins every visit on segment 0, and whose turn can be put off.
#pragma once

#include "poker/features/wheel/SpinWheel.h"

namespace casino::poker {

class Wheel : public SpinWheel {
public:
    engine::Routine SpinWithDelay(int segment, float delay);
    // It turns back while it leaves.
    engine::Routine Leave() override;
    virtual void ResetWheel() { SetSegment(0); }
};

}  // namespace casino::poker
