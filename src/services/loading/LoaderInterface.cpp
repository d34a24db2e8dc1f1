#include "services/loading/LoaderInterface.h"

#include "engine/core/Fields.h"

namespace casino {

REGISTER_COMPONENT(LoaderInterface);

namespace {

constexpr float fadeTime = 0.2f;
constexpr float fillTime = 0.15f;

}  // namespace

void LoaderInterface::Describe(engine::Fields& fields) {
    PanelObject::Describe(fields);
    fields("curtain", curtain)("goldSpanBar", goldSpanBar)("progressBar", progressBar);
}

void LoaderInterface::Show() {
    StopTweens(*curtain);
    curtain->alpha = 1;
    curtain->blocksTouches = true;
    progressBar->Object().SetActive(false);
    goldSpanBar->SetActive(true);
    PanelObject::Show();
}

// What lies behind can be touched at once, while the screen still fades.
void LoaderInterface::Hide() {
    curtain->blocksTouches = false;
    FadeTo(*curtain, 0, fadeTime).OnDone([this] { PanelObject::Hide(); });
}

void LoaderInterface::ShowProgressBar() {
    StopTweens(*progressBar);
    progressBar->SetValue(0);
    target = 0;
    progressBar->Object().SetActive(true);
    goldSpanBar->SetActive(false);
}

void LoaderInterface::UpdateProgress(float progress) {
    if (progress <= target) return;
    target = progress;
    ProgressTo(*progressBar, target, fillTime);
}

}  // namespace casino
