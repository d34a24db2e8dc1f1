// The eights, which only the bonus bet is paid for: in the pay table, and in the panel that shows it.
#pragma once

#include "poker/features/pays/BonusRowsSeePays.h"
#include "poker/framework/pays/CustomPaytableWithInsertions.h"

namespace casino::poker {

// The scene's insertions are moved down to their places, so that no hand is paid as eights that is worth more
// as something else.
class LindmerePaytable : public CustomPaytableWithInsertions {
protected:
    void Describe(engine::Fields& fields) override;
    void SetValues() override;

private:
    void InsertEvalInBonusTable(HandResultType result, int index);

    std::vector<PaytableValue> deucesInsertions;  // in the place of the bonus insertions
};

class LindmereSeePays : public BonusRowsSeePays {
public:
    LindmereSeePays() { cyclesBets = true; }
};

}  // namespace casino::poker
