// Selvane's numbers for each pay table, its bonus category, and where that is shown.
#pragma once

#include "engine/ui/Picture.h"
#include "poker/framework/guides/NoSplitHandGuideBehaviour.h"
#include "poker/framework/guides/ScrollingSeePaysTable.h"
#include "poker/framework/pays/CustomPaytableWithInsertions.h"

namespace casino::poker {

// A deal splits when a number from 0 to splitRangeMax is at most splitOnDealMax.
struct SelvanePaytableData {
    static SelvanePaytableData Of(GameFamily family);
    double Chance() const { return (splitOnDealMax + 1.0) / (splitRangeMax + 1); }

    int splitOnDealMax = 0;
    int splitRangeMax = 999;
};

// A result's colour, light enough to stand out against the dark.
engine::Color SelvaneColorOf(HandResultType result);

// Its first row pays only at the full bet: five of a kind, or five wild deuces, for which a card must have
// split into two of its rank.
class SelvanePaytable : public CustomPaytableWithInsertions {
protected:
    void SetValues() override;
};

class SelvaneHandGuideBehaviour : public NoSplitHandGuideBehaviour {
public:
    void Initialise(HandResultType result, std::string_view name) override;

protected:
    void Describe(engine::Fields& fields) override;
    std::string PayText(const Paytable& paytable, int stake, PaytableType table) const override;

private:
    engine::Ref<engine::Picture> face;
};

class SelvaneSeePaysTable : public ScrollingSeePaysTable {
protected:
    std::string CellText(HandResultType result, const PayColumn& column) const override;
};

}  // namespace casino::poker
