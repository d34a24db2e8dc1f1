#include "keno/cards/faldorn/KorvelleFaldornKenoPaytableBoard.h"

#include <fmt/format.h>

#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoPaytableBoard);

void KorvelleFaldornKenoPaytableBoard::CallUpdateDisplay(const KorvelleKenoCard& card) {
    KorvelleKenoPaytableBoard::CallUpdateDisplay(card);
    const int multiplier = dynamic_cast<const KorvelleFaldornKenoCard&>(card).GetMultiplier();
    if (multiplier > 1) ShowHeader(fmt::format("{}X WIN", multiplier));
}

}  // namespace casino::keno
