// Sizes the cells of the grid beside it so that the desired columns and rows fill its object. The keno builds
// do this at the start; the others have to call SetCellSizes.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class GridLayoutGroupContentFitter : public engine::Component {
public:
    void SetCellSizes();

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    int desiredColumns = 1;
    int desiredRows = 0;  // 0: the cells keep their shape
};

}  // namespace casino
