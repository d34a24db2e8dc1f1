// Fits the running game into its object's rectangle on a tablet, and on request lets the camera close in on
// it until it fills the screen. While one of the game's own panels is open, the normal view shows.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class CameraZoom : public engine::Component {
public:
    static inline engine::Ref<CameraZoom> instance;
    // The height that every game leaves free at its top, for a phone's bar.
    static constexpr float barStrip = 58;

    static bool IsZoomed() { return instance && instance->isZoomed; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override { Reset(); }
    // Fits the game every time, so that it follows a window that changes size.
    void OnLayout() override;

private:
    void Reset();
    void Zoom(bool zoomsIn);
    void ShowPanelOfGame(bool isOpen);
    // From 0, the normal view, to 1.
    void SetNearness(float part);

    engine::Ref<engine::SceneObject> surroundings;  // what fades while the game fills the screen
    engine::Ref<engine::SceneObject> scaler;
    float nearness = 0;
    bool isZoomed = false;
};

}  // namespace casino
