// The loading screen. A bar shows how much of a game has loaded; for what takes hardly any time, there is a
// golden gleam instead.
#pragma once

#include "engine/ui/ProgressBar.h"
#include "foundation/dialogs/PanelObject.h"

namespace casino {

class LoaderInterface : public PanelObject {
public:
    void Show();
    void Hide();

    // Starts the bar again from 0. It never goes back on its own.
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
