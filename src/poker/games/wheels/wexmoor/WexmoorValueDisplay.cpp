#include "poker/games/wheels/wexmoor/WexmoorValueDisplay.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(WexmoorValueDisplay);

void WexmoorValueDisplay::Describe(engine::Fields& fields) {
    fields("majorText", majorText)("majorCredits", majorCredits);
    fields("minorText", minorText)("minorCredits", minorCredits)("denomValue", denomValue);
}

void WexmoorValueDisplay::OnStart() {
    Listen(MajorMinorProgressiveCoordinator::instance->Controller().OnProgressiveChanged,
           [this](MajorMinorProgressive, int) { UpdateProgressives(); });
    UpdateProgressives();
}

void WexmoorValueDisplay::SetLock(bool locks) {
    isLocked = locks;
    UpdateProgressives();
}

void WexmoorValueDisplay::UpdateProgressives() const {
    if (isLocked) return;
    const auto& jackpots = MajorMinorProgressiveCoordinator::instance->Controller();
    const auto write = [&](engine::Label& money, engine::Label& credits, MajorMinorProgressive level) {
        money.SetText(jackpots.GetCreditValue(level, denomValue));
        credits.SetText(CreditsText(jackpots.GetValue(level)) + " CREDITS");
    };
    write(*majorText, *majorCredits, MajorMinorProgressive::Major);
    write(*minorText, *minorCredits, MajorMinorProgressive::Minor);
}

}  // namespace casino::poker
