#include "services/loading/AdditiveSceneController.h"

#include "services/loading/Loader.h"

namespace casino {

void AdditiveSceneController::OnEnable() {
    DialogPanel::OnEnable();
    Open();
}

void AdditiveSceneController::Disappear() {
    Hide();
    Loader::UnloadAdditiveScene(AdditiveType());
}

}  // namespace casino
