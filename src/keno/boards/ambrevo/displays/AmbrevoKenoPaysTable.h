// What a board pays for one number of spots: a line for every number of hits that wins, the fewest first.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"

namespace casino::keno {

class AmbrevoKenoPaysTable : public engine::Component {
public:
    void PopulatePaysTexts(int bet) const;

protected:
    void Describe(engine::Fields& fields) override;

private:
    int picks = 0;
    std::vector<engine::Ref<engine::Label>> hitTexts, paysTexts;
};

}  // namespace casino::keno
