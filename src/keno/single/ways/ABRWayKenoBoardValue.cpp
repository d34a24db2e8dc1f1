#include "keno/single/ways/ABRWayKenoBoardValue.h"

#include "keno/single/ways/ABRWayKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(ABRWayKenoBoardValue);

void ABRWayKenoBoardValue::Pick(bool doPick, bool silent) {
    auto& groups = dynamic_cast<ABRWayKenoBoard&>(*board);
    if (doPick && !abrIndex) abrIndex = groups.GetAvailableIndex();
    if (!doPick && abrIndex) groups.SetAvailableIndex(*std::exchange(abrIndex, std::nullopt));
    SetLook(abrIndex ? groups.GetGroupLook(*abrIndex) : nullptr);
    KenoBoardValue::Pick(abrIndex.has_value(), silent);
}

}  // namespace casino::keno
