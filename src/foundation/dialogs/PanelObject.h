// Base of everything that opens and closes above the rest of the screen: dialogs, menus, pages of settings.
// The component stands outside the panel that it shows, so that it is active while the panel is hidden.
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace casino {

class PanelObject : public engine::Component {
public:
    // Whether any part of the panel shows.
    bool Active() const;
    // Whether any panel that has been shown still shows.
    static bool AnyActive();
    void SetPanelObject(engine::SceneObject& panel) { trackedPanel = panel; }
    void SetPanelObjects(std::vector<engine::Ref<engine::SceneObject>> panels) {
        TrackedPanels = std::move(panels);
    }

protected:
    void Describe(engine::Fields& fields) override;

    // Show also takes the adverts away, and Hide lets them come back.
    void Show();
    void Hide();

    engine::Ref<engine::SceneObject> trackedPanel;

private:
    void SetShown(bool isShown);

    std::vector<engine::Ref<engine::SceneObject>> TrackedPanels;  // of a panel with several roots
};

}  // namespace casino
