#include "keno/single/ways/ABRWayKenoPaytableBoardValue.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"

namespace casino::keno {

REGISTER_COMPONENT(ABRWayKenoPaytableBoardValue);

void ABRWayKenoPaytableBoardValue::Describe(engine::Fields& fields) {
    fields("prefix", prefix)("idleColor", rowDefColor)("betColor", rowBetColor)("winColor", rowWinColor);
    fields("spotsText", spotsText)("hitsText", hitsText);
    fields("payoutText", payoutText)("notification", notification);
}

void ABRWayKenoPaytableBoardValue::RefreshRow(bool hasBet, int hits, int payout) {
    Need<engine::Picture>().style.tint = !hasBet ? rowDefColor : payout > 0 ? rowWinColor : rowBetColor;
    spotsText->SetText((hasBet ? "1" : "0") + prefix);
    hitsText->SetText(hasBet && hits > 0 ? std::to_string(hits) + (hits > 1 ? " HITS" : " HIT") : "");
    payoutText->SetText(hasBet && payout > 0 ? CreditsText(payout) : "");
    notification->SetActive(!hasBet);
}

void ABRWayKenoPaytableBoardValue::SetTextColor(engine::Color color) {
    hitsText->SetColor(color);
    payoutText->SetColor(color);
}

}  // namespace casino::keno
