// The control bar, which also shows the wheel's jackpot.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

class OstrevanJackpotPlayScreen : public AllHeldPlayScreen {
protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    engine::Ref<engine::Label> jackpotWinText;
};

}  // namespace casino::poker
