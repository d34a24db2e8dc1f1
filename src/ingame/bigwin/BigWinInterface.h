// Celebrates a big win: photographs the table, has the picture posted, and offers to share it.
#pragma once

#include "engine/draw/Pictures.h"
#include "foundation/dialogs/DialogPanel.h"
#include "ingame/GamePanels.h"

namespace engine {
class Picture;
}

namespace casino {

class BigWinInterface : public DialogPanel, public BigWinPanel {
public:
    void OnBigWinAwarded(const BigWinInfo& win) override { showing = Start(ShowBigWin(win)); }
    void PhotographTable(double revealTime) override;
    bool IsCelebrating() const override { return showing.IsRunning() || IsOpen(); }
    bool HasCapture() const override;
    void ShowLastCapture() override;
    // Celebrates with a picture that was taken earlier. Nothing is captured or posted.
    void ShowExistingBigHit(engine::PictureRef picture);
    void Close() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { BigWinPanel::instance = this; }
    void OnEnable() override;
    void Dismiss() override;

private:
    engine::Routine Capture(double revealTime);
    engine::Routine ShowBigWin(BigWinInfo win);
    engine::Routine Celebrate();
    void OnShareClicked();

    engine::Ref<engine::SceneObject> previewTransform, bigWinTransform;
    engine::Ref<engine::Picture> previewImage;
    engine::Ref<engine::Button> shareButton;

    engine::RunningRoutine showing, celebration, photographing;
};

}  // namespace casino
