// Lies over a board that has won, for a few runs of its clip.
#pragma once

#include "engine/core/Component.h"

namespace casino::keno {

class AmbrevoKenoWinAnimation : public engine::Component {
public:
    // To be run by another component, since this one is hidden at both ends. Without a clip it ends at once.
    engine::Routine Play();

protected:
    void Describe(engine::Fields& fields) override;

private:
    int runAmount = 3;
};

}  // namespace casino::keno
