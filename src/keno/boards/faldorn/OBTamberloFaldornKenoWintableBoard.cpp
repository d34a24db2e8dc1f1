#include "keno/boards/faldorn/OBTamberloFaldornKenoWintableBoard.h"

#include "engine/core/Fields.h"
#include "keno/boards/faldorn/FaldornBoardFace.h"

namespace casino::keno {

REGISTER_COMPONENT(OBTamberloFaldornKenoWintableBoard);

void OBTamberloFaldornKenoWintableBoard::Describe(engine::Fields& fields) {
    OBTamberloKenoWintableBoard::Describe(fields);
    fields("defaultInsetColor", defaultInsetColor)("hatchedInsetColor", hatchedInsetColor);
}

void OBTamberloFaldornKenoWintableBoard::SetRowData(engine::SceneObject& row, const BoardFace& winner) {
    OBTamberloKenoWintableBoard::SetRowData(row, winner);
    const bool showHatchling = winner.Need<FaldornBoardFace>().GetAlternateMultiplier() > 1;
    row.Need("Hatchling").SetActive(showHatchling);
    row.Need("Inset").Need<engine::Picture>().style.tint =
        showHatchling ? hatchedInsetColor : defaultInsetColor;
}

}  // namespace casino::keno
