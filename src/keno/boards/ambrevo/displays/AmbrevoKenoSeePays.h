// The panel behind Ambrevo's info button: a table for every number of spots, at a bet that can be tried out.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace casino::keno {

class AmbrevoKenoPaysTable;

class AmbrevoKenoSeePays : public engine::Component {
public:
    static inline engine::Ref<AmbrevoKenoSeePays> instance;

    // Always opens at the highest bet.
    void Open();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;

private:
    void SetBet(int newBet);

    engine::Ref<engine::SceneObject> panel;
    std::vector<engine::Ref<AmbrevoKenoPaysTable>> paysPanels;
    engine::Ref<engine::Button> betUp, betDown;
    engine::Ref<engine::Label> betText;
    int bet = 0;
};

}  // namespace casino::keno
