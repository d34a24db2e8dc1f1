// The view of one of many hands. A small hand that wins takes the colour of the row that counts its result,
// the more strongly the more it wins, and one that loses fades, so that the wins are seen at a glance.
#pragma once

#include "poker/framework/views/ColoredBGNoBetHandInterfaceBehaviour.h"

namespace casino::poker {

class KM100HandInterface : public ColoredBGNoBetHandInterfaceBehaviour {
public:
    void HideHandIndicator() override;

protected:
    engine::Color GetResultColor(HandResultType result) const override;
    void LightWinningCards(HandResultType result) override;

private:
    void TintCards(engine::Color tint) const;
};

}  // namespace casino::poker
