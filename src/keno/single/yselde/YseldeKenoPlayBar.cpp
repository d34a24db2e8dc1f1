#include "keno/single/yselde/YseldeKenoPlayBar.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "foundation/DefaultAnswer.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/single/yselde/YseldeKenoAudio.h"
#include "keno/single/yselde/YseldeKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(YseldeKenoPlayBar);

void YseldeKenoPlayBar::Describe(engine::Fields& fields) {
    KenoPlayBar::Describe(fields);
    fields("accept", yseldeStartButton)("decline", startNewGameButton)("price", price);
    fields("announcement", announcement)("offer", offer)("sideBanner", sideBanner);
    fields("ruleBanner", yseldeBanner)("winBanner", yseldeWinBanner);
    fields("firstWin", winBannerFirstWinLabel)("bonusWin", winBannerBonusWinLabel);
    fields("totalWin", winBannerTotalWinLabel);
}

void YseldeKenoPlayBar::OnEnable() {
    KenoPlayBar::OnEnable();
    Listen(KenoGame::OnClearLastGame, [this] { ShowResult(false); });
    Listen(DefaultAnswer::OnDecide, &YseldeKenoPlayBar::StartNewGamePressed);
}

void YseldeKenoPlayBar::SetupButtons() {
    KenoPlayBar::SetupButtons();
    Listen(yseldeStartButton->OnClick, &YseldeKenoPlayBar::StartYseldePressed);
    Listen(startNewGameButton->OnClick, &YseldeKenoPlayBar::StartNewGamePressed);
}

void YseldeKenoPlayBar::EnableBonusAnimator() {
    price->SetText(std::to_string(KenoBettingSystem::instance->GetCurrentBet()));
    announcement->SetActive(false);
    sideBanner->SetActive(false);
    offer->SetActive(true);
    Instance<YseldeKenoAudio>()->PlayBonusAnimation();
}

void YseldeKenoPlayBar::DisableBonusAnimator() {
    sideBanner->SetActive(true);
    offer->SetActive(false);
    Instance<YseldeKenoAudio>()->StopBonusAnimation();
}

void YseldeKenoPlayBar::StartYseldePressed() {
    DisableBonusAnimator();
    Instance<YseldeKenoGame>()->StartYselde();
}

void YseldeKenoPlayBar::StartNewGamePressed() {
    if (!offer->IsActive()) return;
    DisableBonusAnimator();
    Instance<YseldeKenoGame>()->CancelYselde();
}

void YseldeKenoPlayBar::ShowBonusCompleteBanner(int firstWin, int totalWin) {
    winBannerFirstWinLabel->SetText(engine::Grouped(firstWin));
    winBannerBonusWinLabel->SetText(engine::Grouped(totalWin - firstWin));
    winBannerTotalWinLabel->SetText(engine::Grouped(totalWin));
    ShowResult(true);
}

void YseldeKenoPlayBar::ShowResult(bool shown) {
    yseldeWinBanner->SetActive(shown);
    yseldeBanner->SetActive(!shown);
}

}  // namespace casino::keno
