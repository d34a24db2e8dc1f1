// The play bar for four cards with one bet level. QUICK PICK and ERASE sweep over all cards while all show.
#pragma once

#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoPlayBar.h"

namespace casino::keno {

class ZPKenoPlayBar : public KorvelleKenoPlayBar {
protected:
    ButtonRules GetButtonRules(const KorvelleKenoCard* card) const override;
};

}  // namespace casino::keno
