#include "services/club/SharingDialog.h"

#include "engine/core/Fields.h"
#include "services/links/SocialManager.h"

namespace casino {

void SharingDialog::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("shareButton", shareButton)("containerObject", containerObject);
}

void SharingDialog::OnEnable() {
    DialogPanel::OnEnable();
    Listen(shareButton->OnClick, &SharingDialog::OnShareClicked);
}

void SharingDialog::Open() {
    containerObject->isInteractable = true;
    DialogPanel::Open();
}

void SharingDialog::OnShareClicked() {
    containerObject->isInteractable = false;
    SocialManager::ShareFacebook(sharedLink, sharedPicture, [self = engine::Ref<SharingDialog>(this)](auto) {
        // It may have closed meanwhile, and opened with something else.
        if (!self || !self->IsOpen() || self->containerObject->isInteractable) return;
        self->containerObject->isInteractable = true;
        self->OnShared();
    });
}

}  // namespace casino
