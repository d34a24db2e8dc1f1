#include "keno/features/FreeGamesLook.h"

#include "engine/core/Fields.h"

namespace casino::keno {

void FreeGamesLook::Describe(engine::Fields& fields) {
    fields("bonusLook", bonusLook)("shownInBonus", shownInBonus)("hiddenInBonus", hiddenInBonus);
}

void FreeGamesLook::Show(KenoBoard& board, bool isBonus) const {
    board.SetLook(isBonus ? bonusLook.Get() : nullptr);
    for (const auto& object : shownInBonus) object->SetActive(isBonus);
    for (const auto& object : hiddenInBonus) object->SetActive(!isBonus);
}

}  // namespace casino::keno
