// The row of one way: whether it is played, its hits, and what they pay.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::keno {

class ABRWayKenoPaytableBoardValue : public engine::Component {
public:
    void RefreshRow(bool hasBet, int hits, int payout);
    void SetTextColor(engine::Color color);

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::string prefix;  // names the groups of the way, after the credits bet on it
    engine::Color rowDefColor, rowBetColor, rowWinColor;
    engine::Ref<engine::Label> spotsText, hitsText, payoutText;
    engine::Ref<engine::SceneObject> notification;
};

}  // namespace casino::keno
