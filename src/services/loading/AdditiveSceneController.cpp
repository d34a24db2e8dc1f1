#include "services/loading/AdditiveSceneController.h"

#include "engine/core/Fields.h"
#include "services/loading/Loader.h"

namespace casino {

void AdditiveSceneController::Describe(engine::Fields& fields) {
    fields("container", container)("closeBtn", closeBtn);
}

void AdditiveSceneController::OnEnable() {
    Listen(closeBtn->OnClick, &AdditiveSceneController::Close);
    container->SetActive(true);
}

void AdditiveSceneController::Close() {
    container->SetActive(false);
    Loader::UnloadAdditiveScene(AdditiveType());
}

}  // namespace casino
