#include "keno/cards/faldorn/KorvelleFaldornKenoPaytableBoard.h"

#include <fmt/format.h>

#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoPaytableBoard);

void KorvelleFaldornKenoPaytableBoard::CallUpdateDisplay(const KorvelleKenoCard& card) {
    KorvelleKenoPaytableBoard::CallUpdateDisplay(card);
    if (const int multiplier = dynamic_cast<const KorvelleFaldornKenoCard&>(card).GetMultiplier();
        multiplier > 1 && card.GetPayout() > 0)
        ShowHeader(fmt::format("{}X WIN", multiplier));
}

}  // namespace casino::keno
