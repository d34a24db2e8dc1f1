// The play bar with the offer of extra balls, its two buttons, and what the balls have brought.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

class YseldeKenoPlayBar : public KenoPlayBar {
public:
    // Draws the eye to the extra balls, before the offer opens.
    void AnnounceOffer() { announcement->SetActive(true); }
    void EnableBonusAnimator();
    void ShowBonusCompleteBanner(int firstWin, int totalWin);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void SetupButtons() override;

private:
    void DisableBonusAnimator();
    void StartYseldePressed();
    void StartNewGamePressed();
    void ShowResult(bool shown);

    engine::Ref<engine::Button> yseldeStartButton, startNewGameButton;
    engine::Ref<engine::SceneObject> announcement, offer;
    engine::Ref<engine::SceneObject> sideBanner;  // gives way to the offer
    engine::Ref<engine::Label> price;
    engine::Ref<engine::SceneObject> yseldeBanner, yseldeWinBanner;  // the rule, and the result in its place
    engine::Ref<engine::Label> winBannerFirstWinLabel, winBannerBonusWinLabel, winBannerTotalWinLabel;
};

}  // namespace casino::keno
