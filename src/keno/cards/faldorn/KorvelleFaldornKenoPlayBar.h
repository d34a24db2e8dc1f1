// A play bar whose ERASE clears all cards at once while all of them show.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoPlayBar.h"

namespace casino::keno {

class KorvelleFaldornKenoPlayBar : public KorvelleKenoPlayBar {
protected:
    ButtonRules GetButtonRules(const KorvelleKenoCard* card) const override;
    void EraseAllCards() override;
    void BeginRound() override;
};

}  // namespace casino::keno
