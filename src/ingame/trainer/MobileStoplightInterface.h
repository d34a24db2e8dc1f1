// The trainer's panel on a phone, where it lies over the table: a window that folds up to its lamps, and that
// a finger can move. A hint shows how whenever it opens.
#pragma once

#include "foundation/widgets/DragController.h"
#include "foundation/widgets/WindowController.h"
#include "ingame/trainer/StopLightInterfaceBehaviour.h"

namespace casino::poker {

class MobileStoplightInterface : public StopLightInterfaceBehaviour {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    // The window steps aside for the panels of the table, which lie on a lower layer.
    void OnLateFrame() override;
    void ShowTrainingModePanel() override;

private:
    void OnTrainingModeWindowStateChange(bool isExpanded);
    engine::Routine ShowTouchIcon();
    void HideTouchIcon();

    engine::Ref<WindowController> window;
    engine::Ref<DragController> heading;
    engine::Ref<engine::Label> subheadingText;
    engine::Ref<engine::SceneObject> windowArea, touchIcon;
    float touchIconStartX = -72, touchIconEndX = 72;
    engine::RunningRoutine hint;
    bool isPicking = false;
};

}  // namespace casino::poker
