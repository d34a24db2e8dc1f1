// The figures on one of Ambrevo's boards: its hits, what they pay now, and what more hits would pay.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Label.h"

namespace casino::keno {

class AmbrevoKenoBoard;

class AmbrevoKenoBoardPays : public engine::Component {
public:
    void Show(const AmbrevoKenoBoard& board);

protected:
    void Describe(engine::Fields& fields) override;

private:
    // Shows the first number of hits above `hits` that pays, or nothing.
    void SetNextHits(int hits, int picks, int bet, int multiplier);

    engine::Ref<engine::Label> currentHits, currentPays, nextHits, nextPays;
    engine::Ref<engine::SceneObject> nextLine, winLight;
    engine::Color winColor = engine::white;
};

}  // namespace casino::keno
