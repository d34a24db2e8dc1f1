// One card of the overview: a small board with all eighty numbers, in the card's colour. A touch shows the
// card large.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "keno/cards/displays/KorvelleKenoBoardValue.h"

namespace casino::keno {

class KorvelleKenoOverviewBoard : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void RefreshBoard();

    int cardIndex = 0;
    std::vector<engine::Ref<KorvelleKenoBoardValue>> cells;
    engine::Ref<engine::Label> letter;
    engine::Ref<engine::SceneObject> winMark;
};

}  // namespace casino::keno
