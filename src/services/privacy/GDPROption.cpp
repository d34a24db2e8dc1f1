#include "services/privacy/GDPROption.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino {

REGISTER_COMPONENT(GDPROption);

void GDPROption::Describe(engine::Fields& fields) {
    fields("option", option)("acceptBtn", acceptBtn)("rejectBtn", rejectBtn);
    fields("acceptedMark", acceptedMark)("rejectedMark", rejectedMark);
}

void GDPROption::OnWake() {
    acceptBtn->OnClick.Add(this, [this] { Choose(true); });
    rejectBtn->OnClick.Add(this, [this] { Choose(false); });
}

void GDPROption::UpdateState(Consent consent) {
    acceptBtn->SetInteractable(consent != Consent::Accepted);
    rejectBtn->SetInteractable(consent != Consent::Rejected);
    acceptedMark->SetActive(consent == Consent::Accepted);
    rejectedMark->SetActive(consent == Consent::Rejected);
}

void GDPROption::Choose(bool isGiven) {
    UpdateState(isGiven ? Consent::Accepted : Consent::Rejected);
    OnChosen.Raise(isGiven);
}

}  // namespace casino
