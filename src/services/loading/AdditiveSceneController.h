// The dialog of a scene that lies over another one. It opens with that scene, and takes the scene away when
// it closes.
#pragma once

#include "foundation/dialogs/DialogPanel.h"
#include "services/loading/StreamingSceneController.h"

namespace casino {

class AdditiveSceneController : public DialogPanel {
public:
    virtual StreamingSceneController::AdditiveSceneType AdditiveType() const = 0;

protected:
    void OnEnable() override;
    void Disappear() override;
};

}  // namespace casino
