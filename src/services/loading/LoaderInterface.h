// The loading screen. A bar shows how far a game has come; what takes no time worth telling has a golden
// gleam instead.
#pragma once

#include "engine/ui/ProgressBar.h"
#include "foundation/dialogs/PanelObject.h"

namespace casino {

class LoaderInterface : public PanelObject {
public:
    void Show();
    void Hide();

    // From 0 again. It never goes back by itself.
    void ShowProgressBar();
    void UpdateProgress(float progress);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void SetSceneDrawn(bool isDrawn);

    engine::Ref<engine::SceneObject> curtain, goldSpanBar;
    engine::Ref<engine::ProgressBar> progressBar;
    float target = 0;
    bool hidesScene = false;
};

}  // namespace casino
