// Double Pastrel's pay table, which shows the bet, the multiply bet and their total apart.
#pragma once

#include "poker/games/pastrel/pastrel/PSLSeePays.h"

namespace casino::poker {

class DPSLSeePaysScreen : public PSLSeePays {
protected:
    void Describe(engine::Fields& fields) override;
    void ShowBet() override;

private:
    engine::Ref<engine::Label> plainBetLabel, BonusBetLabel, TotalBetLabel;
};

}  // namespace casino::poker
