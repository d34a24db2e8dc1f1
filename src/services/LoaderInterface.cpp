#include "services/LoaderInterface.h"

#include "engine/core/Fields.h"

namespace casino {

namespace {

constexpr float fadeTime = 0.2f;
constexpr float fillTime = 0.15f;

}  // namespace

void LoaderInterface::Describe(engine::Fields& fields) {
    fields("trackedPanel", trackedPanel)("goldSpanBar", goldSpanBar)("progressBar", progressBar);
}

void LoaderInterface::Show() {
    engine::StopTweens(*trackedPanel);
    trackedPanel->alpha = 1;
    trackedPanel->blocksTouches = true;
    trackedPanel->SetActive(true);
    progressBar->Object().SetActive(false);
    goldSpanBar->SetActive(true);
}

// What lies behind can be touched at once, while the screen still fades.
void LoaderInterface::Hide() {
    trackedPanel->blocksTouches = false;
    FadeTo(*trackedPanel, 0, fadeTime).OnDone([this] { trackedPanel->SetActive(false); });
}

void LoaderInterface::ShowProgressBar() {
    engine::StopTweens(*progressBar);
    progressBar->SetValue(0);
    progressBar->Object().SetActive(true);
    goldSpanBar->SetActive(false);
}

void LoaderInterface::UpdateProgress(float progress) { ProgressTo(*progressBar, progress, fillTime); }

}  // namespace casino
