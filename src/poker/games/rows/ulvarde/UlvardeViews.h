// Ulvarde's hands, play bar and pays.
#pragma once

#include "engine/ui/Label.h"
#include "poker/features/bonus/BonusResultView.h"
#include "poker/features/pays/BonusRowsSeePays.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

// The view of a hand, which knows the baby royal flush by name.
class UlvardeHandInterface : public BonusResultView {
public:
    std::string_view SetHandIndicatorLabel(HandResultType result) const override;
};

// While the player chooses the cards to hold, PAYS opens the help.
class UlvardePlayScreen : public PlayScreenInterfaceBehaviour {
protected:
    void OnFrame() override;
    void SeePays() override;
};

// All bonus rows, over a notice that says which deals of this game type earn copies.
class UlvardeSeePays : public BonusRowsSeePays {
public:
    UlvardeSeePays() { unpaid = "-"; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnPaytableSet(const Paytable& paytable) override;

private:
    engine::Ref<engine::Label> bonusInfo;
    std::string defaultBonusInfo, deucesBonusInfo, tdbBonusInfo;
};

}  // namespace casino::poker
