// Stands at the root of a scene that lies over another one, and closes it.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "services/loading/StreamingSceneController.h"

namespace casino {

class AdditiveSceneController : public engine::Component {
public:
    virtual StreamingSceneController::AdditiveSceneType AdditiveType() const = 0;
    virtual void Close();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    engine::Ref<engine::SceneObject> container;
    engine::Ref<engine::Button> closeBtn;
};

}  // namespace casino
