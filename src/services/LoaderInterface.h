// The loading screen. Its bar shows how far a game has come; for everything shorter there is a golden gleam
// instead.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/ProgressBar.h"

namespace casino {

class LoaderInterface : public engine::Component {
public:
    void Show();
    void Hide();
    bool Active() const { return trackedPanel->IsActive(); }

    // From 0 again.
    void ShowProgressBar();
    void UpdateProgress(float progress);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::SceneObject> trackedPanel, goldSpanBar;
    engine::Ref<engine::ProgressBar> progressBar;
};

}  // namespace casino
