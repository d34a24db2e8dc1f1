// Fills the tickets beside the board, one for each card. They stay in view whatever the board shows, and a
// card's ticket turns gold as soon as it pays.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "keno/cards/displays/CardField.h"
#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class KorvelleKenoPaytableBoardManager : public engine::Component {
public:
    static inline engine::Ref<KorvelleKenoPaytableBoardManager> instance;

    virtual void RefreshOverview();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;

    virtual void RefreshField(CardField& field, const KorvelleKenoCard& card);
    // Makes a card's ticket and its hits on the boards blink, half a second a step; the last step is lit.
    engine::Routine FlashCard(int cardIndex, int steps);
    // Replaces any flashing that is running.
    void StartFlashing(engine::Routine routine);
    void StopFlashing();

    std::vector<engine::Ref<CardField>> cardFields;

private:
    engine::Ref<engine::Label> playedLabel;
    engine::RunningRoutine flashing;
};

}  // namespace casino::keno
