// The tickets of ZP keno, with the multiplier in play and the one that waits. Between rounds the cards that
// won, and those that lack spots, blink in turn.
#pragma once

#include <string>

#include "keno/cards/displays/CardField.h"
#include "keno/cards/displays/KorvelleKenoPaytableBoardManager.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/zp/ZPKenoCard.h"

namespace casino::keno {

class ZPKenoPaytableBoardManager : public KorvelleKenoPaytableBoardManager {
public:
    void AnimateMultiplier(int fieldIndex, float seconds);

protected:
    void OnEnable() override;
    void RefreshField(CardField& field, const KorvelleKenoCard& card) override;

    virtual void RefreshMultipliers(CardField& field, const ZPKenoCard& card);

private:
    static std::string GetPaysText(const ZPKenoCard& card);
    void RestartFlashing();
    engine::Routine FlashPaysRoutine();
};

}  // namespace casino::keno
