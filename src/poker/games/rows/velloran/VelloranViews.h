// Where Velloran shows its colour results: on the hand, in six guides and in the pays.
#pragma once

#include "engine/ui/Label.h"
#include "poker/features/bonus/BonusResultView.h"
#include "poker/features/pays/BonusRowsSeePays.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

// Each colour result has a plate of its own.
class VelloranHandInterface : public BonusResultView {
protected:
    std::string BonusPlateFor(HandResultType result) const override;
};

// What one colour result pays, or "Bet Up". The FlashingRow beside it flashes when a hand has it.
class VelloranBonusHandGuide : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void SetValue();
    void FlashHighlight(HandResultType won);
    void StopFlashing();

    HandResultType result = HandResultType::Nothing;
    engine::Ref<engine::Label> valueText;
};

// The two colours pay alike, and share a row under the royal flush.
class VelloranSeePaysTable : public BonusRowsSeePays {
protected:
    void UpdateColumnDisplay() override;
    void ShowBet() override;
};

}  // namespace casino::poker
