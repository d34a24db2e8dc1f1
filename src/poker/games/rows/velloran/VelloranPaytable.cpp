#include "poker/games/rows/velloran/VelloranPaytable.h"

#include "poker/paytables/ExactReturn.h"

namespace casino::poker {

REGISTER_COMPONENT(VelloranPaytable);

void VelloranPaytable::SetValues() {
    Paytable::SetValues();
    if (useBonusFamily) bonusPaytableValues = InTestingOrder(bonusPaytableValues);
}

}  // namespace casino::poker
