// The info panel of ZP and PSL. Its table shows the pays at a bet level or, in ZP, the multipliers that hits
// earn; its bet wraps around at both ends.
#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "keno/cards/displays/KorvelleKenoGameInfo.h"

namespace casino::keno {

class ZPKenoGameInfo : public KorvelleKenoGameInfo {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    void BetUp() override;
    void BetDown() override;
    void UpdateDisplay(int bet) override;
    std::string TextOfPay(int spots, int hits, int bet) const override;
    std::string TextOfBet(int bet) const override;
    void SetSeePaysMode() override { SetPaysType(true); }

private:
    void SetPaysType(bool showPays);

    engine::Ref<engine::Button> seePaysButton;  // missing where hits earn no multipliers
    engine::Ref<engine::SceneObject> paysNote, multipliersNote;
    bool showingPays = true;
};

}  // namespace casino::keno
