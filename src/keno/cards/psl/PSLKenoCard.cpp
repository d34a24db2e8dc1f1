#include "keno/cards/psl/PSLKenoCard.h"

#include "foundation/Instance.h"
#include "keno/cards/psl/PSLKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoCard);

int PSLKenoCard::GetMultiplier() const { return Instance<PSLKenoGame>()->GetPSLMultiplier(); }

}  // namespace casino::keno
