// The pays of the card that is shown, in a strip that takes the place of the balls above the board. After a
// round the column that the card won flashes.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/core/KenoPaytableBoard.h"

namespace casino::keno {

class KorvelleKenoPaytableBoard : public KenoPaytableBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    void UpdateNow() override;
    virtual void CallUpdateDisplay(const KorvelleKenoCard& card);

private:
    // All that the strip depends on, so that its flashing is not restarted without a reason.
    struct Shown {
        int card = -1, picks = 0, bet = 0, hits = 0, winnings = 0;
        bool operator==(const Shown&) const = default;
    };

    engine::Ref<engine::SceneObject> content, balls;
    engine::Ref<engine::Picture> chip;
    engine::Ref<engine::Label> letter;
    Shown shown;
};

}  // namespace casino::keno
