// The trainer's panel on a phone, where no table has room for it: a window that is first folded up to its
// lamps and verdict, in a place that the shell keeps free. Unfolded, it can be dragged; a hint shows how.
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
    void OnLayout() override;
    void ShowTrainingModePanel() override;

private:
    void OnTrainingModeWindowStateChange(bool isExpanded);
    engine::Routine ShowTouchIcon();
    void HideTouchIcon();

    engine::Ref<WindowController> window;
    engine::Ref<DragController> heading;
    engine::Ref<engine::Label> subheadingText;
    engine::Ref<engine::SceneObject> windowArea, touchIcon;
    std::vector<engine::Ref<engine::SceneObject>> places;  // one of them shows
    float touchIconStartX = -72, touchIconEndX = 72;
    engine::RunningRoutine hint;
    bool isPicking = false;
    bool isToFold = false;  // as soon as it shows
    bool isMoved = false;   // out of its place, until it is folded
};

}  // namespace casino::poker
