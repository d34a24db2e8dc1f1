#include "services/loading/AdditiveSceneController.h"

#include "engine/ui/DialogShade.h"
#include "services/loading/Loader.h"

namespace casino {

void AdditiveSceneController::OnEnable() {
    DialogPanel::OnEnable();
    Open();
}

void AdditiveSceneController::Disappear() {
    Hide();
    // The scene stays until its shade has cleared.
    After(engine::DialogShade::seconds, [this] { Loader::UnloadAdditiveScene(AdditiveType()); });
}

}  // namespace casino
