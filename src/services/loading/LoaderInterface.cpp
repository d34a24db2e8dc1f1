#include "services/loading/LoaderInterface.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Touchable.h"
#include "foundation/bundles/SpriteAtlasLoader.h"

namespace casino {

REGISTER_COMPONENT(LoaderInterface);

namespace {

constexpr float fadeTime = 0.2f;
constexpr float fillTime = 0.15f;

// Keeps the Escape key from what lies behind the screen.
class Curtain : public engine::Touchable {
protected:
    bool OnKey(std::string_view name) override { return engine::IsBackKey(name); }
};

}  // namespace

void LoaderInterface::Describe(engine::Fields& fields) {
    PanelObject::Describe(fields);
    fields("curtain", curtain)("goldSpanBar", goldSpanBar)("progressBar", progressBar);
}

void LoaderInterface::OnWake() { curtain->Add<Curtain>(); }

// If a new scene were drawn at once, behind this screen, it would ask for all of its pictures in one frame.
// The atlas loader makes them bit by bit; then the scene is drawn, still behind this screen.
void LoaderInterface::OnEnable() {
    Listen(SpriteAtlasLoader::OnSpriteAtlasLoaded, [this] { SetSceneDrawn(true); });
}

void LoaderInterface::OnLateFrame() {
    if (hidesScene) SetSceneDrawn(false);
}

void LoaderInterface::SetSceneDrawn(bool isDrawn) {
    hidesScene = !isDrawn;
    for (const auto& object : engine::TheWorld().Outermost())
        if (object->layer < Object().layer) object->effect.alpha = isDrawn ? 1 : 0;
}

void LoaderInterface::Show() {
    hidesScene = true;
    StopTweens(*curtain);
    curtain->alpha = 1;
    curtain->blocksTouches = true;
    progressBar->Object().SetActive(false);
    goldSpanBar->SetActive(true);
    PanelObject::Show();
}

// What lies behind can be touched at once, while the screen still fades.
void LoaderInterface::Hide() {
    SetSceneDrawn(true);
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
