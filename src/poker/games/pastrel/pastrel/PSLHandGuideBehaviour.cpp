#include "poker/games/pastrel/pastrel/PSLHandGuideBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLHandGuideBehaviour);

void PSLHandGuideBehaviour::Describe(engine::Fields& fields) {
    HandGuideBehaviour::Describe(fields);
    fields("raised", raised);
}

void PSLHandGuideBehaviour::OnEnable() {
    Listen(On<PublicMessage::PSLSetTotalMultiplier>(), &PSLHandGuideBehaviour::OnSetMultiplier);
    Listen(On<PublicMessage::PSLResetMultiplier>(), &PSLHandGuideBehaviour::OnSetMultiplier);
}

void PSLHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                           PaytableType) {
    winnings = paytable.CalculateWinnings(Hand, bets.CalculateBets.back());
    equalLabel->SetText(CreditsText(winnings));
}

void PSLHandGuideBehaviour::OnSetMultiplier(int times) {
    equalLabel->SetText(CreditsText(int64_t{times} * winnings));
    if (raised) raised->SetActive(times > 1);
    if (times > 1) engine::Punch(equalLabel->Object(), 0.3f, 0.5f);
}

}  // namespace casino::poker
