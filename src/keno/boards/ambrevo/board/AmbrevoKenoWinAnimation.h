// The animation over one of Ambrevo's boards that has won. It runs its clip a few times.
#pragma once

#include "engine/core/Component.h"

namespace casino::keno {

class AmbrevoKenoWinAnimation : public engine::Component {
public:
    // To be run by another component: this one is hidden before and after. Without a clip it ends at once.
    engine::Routine Play();

protected:
    void Describe(engine::Fields& fields) override;

private:
    int runAmount = 3;
};

}  // namespace casino::keno
