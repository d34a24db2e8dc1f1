#include "poker/games/wheels/wexmoor/WexmoorValueDisplay.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(WexmoorValueDisplay);

void WexmoorValueDisplay::Describe(engine::Fields& fields) {
    fields("majorText", majorText)("minorText", minorText)("denomValue", denomValue);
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
    majorText->SetText(jackpots.GetCreditValue(MajorMinorProgressive::Major, denomValue));
    minorText->SetText(jackpots.GetCreditValue(MajorMinorProgressive::Minor, denomValue));
}

}  // namespace casino::poker
