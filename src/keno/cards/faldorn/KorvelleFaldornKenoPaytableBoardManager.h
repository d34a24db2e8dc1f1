// Tickets that also show the numbers of their card's eggs, and the multiplier that the hatched ones give.
#pragma once

#include <vector>

#include "keno/cards/displays/CardField.h"
#include "keno/cards/displays/KorvelleKenoPaytableBoardManager.h"
#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"
#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class KorvelleFaldornKenoPaytableBoardManager : public KorvelleKenoPaytableBoardManager {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void RefreshField(CardField& field, const KorvelleKenoCard& card) override;

private:
    void RefreshEggs(const KorvelleFaldornKenoCard& card);

    std::vector<engine::Ref<engine::SceneObject>> eggChips;  // those of the first card first
};

}  // namespace casino::keno
