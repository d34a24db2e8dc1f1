// Norvell's rows for six cards, which the bonus table has above the standard ones, and where they are shown.
#pragma once

#include "poker/framework/guides/NoSplitHandGuideBehaviour.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/framework/guides/SideCatController.h"
#include "poker/framework/pays/CustomPaytableWithInsertions.h"

namespace casino::poker {

class NRVPaytable : public CustomPaytableWithInsertions {
protected:
    void SetValues() override;
};

// The list of the six-card results beside the hands.
class NRVHandGuidesInterfaceBehaviour : public SideCatController {
protected:
    std::vector<HandResultType> ResultsOf(const Paytable& table) const override;
};

// One row of that list, which asks for a higher bet until the bonus is on.
class NRVHandGuideBehaviour : public NoSplitHandGuideBehaviour {
protected:
    std::string PayText(const Paytable& paytable, int stake, PaytableType table) const override;
};

// The pay table, with the six-card pays in a second grid, the highest first.
class NRVSeePaysTable : public ScrollingSeePaysTable {
protected:
    void Describe(engine::Fields& fields) override;
    void UpdateColumnDisplay() override;

private:
    engine::Ref<PayGrid> sixCardGrid;
};

}  // namespace casino::poker
