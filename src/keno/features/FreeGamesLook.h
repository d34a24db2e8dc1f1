// How a board and what stands around it change for free games. A board has one as a member, whose fields are
// set with the board's own, and shows it behind the closed doors.
#pragma once

#include <vector>

#include "keno/core/KenoBoard.h"
#include "keno/core/SpotLook.h"

namespace casino::keno {

class FreeGamesLook {
public:
    void Describe(engine::Fields& fields);
    void Show(KenoBoard& board, bool isBonus) const;

private:
    engine::Ref<SpotLook> bonusLook;
    std::vector<engine::Ref<engine::SceneObject>> shownInBonus, hiddenInBonus;
};

}  // namespace casino::keno
