// The side menu's way to the testing panel and the ticket panel. Both are built when a developer first asks
// for them, and are removed when the developer leaves: nobody else's app holds them.
#pragma once

#include "engine/core/Component.h"
#include "foundation/ports/DeveloperPanel.h"

namespace casino {

class DeveloperTools : public engine::Component, public DeveloperPanel {
public:
    void Show() override;

protected:
    void OnWake() override { DeveloperPanel::instance = this; }
    void OnEnable() override;

private:
    void OnUserChanged();

    engine::Ref<engine::SceneObject> panels;
    int developer = 0;  // who has opened them
};

}  // namespace casino
