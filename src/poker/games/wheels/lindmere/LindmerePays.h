// The rows for eights, which pay only with the bonus bet: in the pay table, and in the panel that shows it.
#pragma once

#include "poker/features/pays/BonusRowsSeePays.h"
#include "poker/framework/pays/CustomPaytableWithInsertions.h"

namespace casino::poker {

// The scene's insertions are moved down to their places, so that no hand that is worth more as something else
// is paid as eights.
class LindmerePaytable : public CustomPaytableWithInsertions {
protected:
    void Describe(engine::Fields& fields) override;
    void SetValues() override;

private:
    void InsertEvalInBonusTable(HandResultType result, int index);

    std::vector<PaytableValue> deucesInsertions;  // replace the bonus insertions where deuces are wild
};

class LindmereSeePays : public BonusRowsSeePays {
public:
    LindmereSeePays() { cyclesBets = true; }
};

}  // namespace casino::poker
