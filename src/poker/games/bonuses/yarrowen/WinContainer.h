// One box of a summary: the name of a result on one line or two, and how many hands won how much with it.
#pragma once

#include "engine/ui/Label.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

class WinContainer : public engine::Component {
public:
    // Shows the box, too.
    void updateText(HandResultType result, int winAmount, int numWins);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::Label> nameText, amountText;
};

}  // namespace casino::poker
