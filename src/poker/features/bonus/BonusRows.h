// A panel of what the bonus bet adds to the pay table. It is dim until that bet is placed, and then a row
// flashes when a hand has won it.
#pragma once

#include <string>
#include <vector>

#include "poker/framework/guides/PayGrid.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class BonusRows : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    // The rows of the bonus table that pay more than the standard table does for them.
    virtual std::vector<HandResultType> ResultsOf(const Paytable& paytable) const;

private:
    // What a result pays one hand: at its bet while the bonus is on, else at the full bet.
    int PayOf(const Paytable& paytable, HandResultType result) const;
    void Refresh();
    void Flash(HandResultType result);
    void StopFlashing() { grid->StopFlashing(); }

    engine::Ref<PayGrid> grid;
    std::string offText;  // where given, it replaces every pay until the bonus is bet
    std::vector<std::pair<HandResultType, std::string>> shown;
};

}  // namespace casino::poker
