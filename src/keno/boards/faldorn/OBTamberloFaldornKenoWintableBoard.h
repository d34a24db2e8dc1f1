// The list of winners in the egg game: a hatchling marks the boards whose win was multiplied.
#pragma once

#include "keno/boards/displays/OBTamberloKenoWintableBoard.h"

namespace casino::keno {

class OBTamberloFaldornKenoWintableBoard : public OBTamberloKenoWintableBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void SetRowData(engine::SceneObject& row, const BoardFace& winner) override;

private:
    engine::Color defaultInsetColor, hatchedInsetColor;
};

}  // namespace casino::keno
