// Ismeral's two pay tables. During free games they show the pays of five coins alone.
#pragma once

#include "poker/features/pays/OBR_GameSeePays.h"

namespace casino::poker {

class IsmeralSeePays : public SeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    std::vector<PayColumn> Columns() const override;
};

// The table above the single hand. Its light walks up to a higher bet, and jumps to a lower one.
class IsmeralSingleHandTable : public OBR_GameSeePays {
public:
    static inline engine::Ref<IsmeralSingleHandTable> instance;

    void SetBonus(bool isOn);

protected:
    void OnWake() override;
    std::vector<PayColumn> Columns() const override;
    void UpdateBet() override;

private:
    engine::Routine WalkTo(int target);

    engine::RunningRoutine walking;
    bool isInBonus = false;
};

}  // namespace casino::poker
