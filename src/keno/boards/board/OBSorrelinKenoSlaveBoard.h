// A small board. While it has a bet it mirrors the main board's picks, and it comes to the front when it is
// drawn or touched; without one it lies covered, with a reminder to bet.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "keno/boards/board/BoardFace.h"

namespace casino::keno {

class OBSorrelinKenoSlaveBoard : public engine::Component {
public:
    BoardFace& GetFace() const { return *face; }
    bool IsActive() const { return isActive; }
    bool IsFocused() const { return isFocused; }

    void Focus(bool focused);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void OnBetChanged(int);
    void OnValuePicked(int number, bool isPicked);
    void SetActive(bool active);
    void AllowTouch() const;

    engine::Ref<BoardFace> face;
    engine::Ref<engine::SceneObject> betOverlay, betReminder, outline;
    std::vector<engine::Ref<engine::SceneObject>> numbers;  // too small to read until the board is in front
    engine::Ref<engine::Button> button;
    float focusScale = 1.25f;
    bool isActive = false;
    bool isFocused = false;
};

}  // namespace casino::keno
