// Names the result of hand 0 and its win, in a game whose hand views have no words.
#pragma once

#include "engine/ui/Label.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

class KM100_SingleWinIndicator : public engine::Component {
public:
    virtual void Show(HandResultType result, int amount);
    void Hide() { Object().SetActive(false); }

protected:
    void Describe(engine::Fields& fields) override;

    engine::Ref<engine::Label> ResultLabel, WinLabel;
};

}  // namespace casino::poker
