#include "keno/single/nesbryn/NesbrynKenoLabelNag.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(NesbrynKenoLabelNag);

void NesbrynKenoLabelNag::Describe(engine::Fields& fields) {
    fields("plainLabel", nesbrynKenoLabel)("payoutLabel", nesbrynPayoutLabel);
    fields("lightningLabel", nesbrynKenoLighningLabel);
}

void NesbrynKenoLabelNag::OnEnable() {
    Listen(KenoGame::OnClearLastGame, [this] {
        ShowLightning(false);
        nesbrynPayoutLabel->SetActive(false);
    });
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, [this] { ShowLabels(false, false); });
    Listen(KenoBettingSystem::OnBetChanged, [this](int bet) {
        if (bet > 0) ShowLabels(false, false);
    });
}

void NesbrynKenoLabelNag::ShowLabels(bool show, bool win) {
    nesbrynKenoLabel->SetActive(show && !win);
    nesbrynPayoutLabel->SetActive(show && win);
}

}  // namespace casino::keno
