#include "engine/devices/FacebookStandIn.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/store/Digest.h"
#include "engine/store/SecretStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/TextField.h"

namespace engine {

REGISTER_COMPONENT(FacebookStandIn);

namespace {

constexpr const char *profileNameKey = "facebook_name", *profileAddressKey = "facebook_email";

}  // namespace

void FacebookStandIn::Describe(Fields& fields) {
    fields("sheet", sheet)("nameField", nameField)("addressField", addressField);
    fields("continueButton", continueButton)("cancelButton", cancelButton);
}

void FacebookStandIn::OnEnable() {
    Listen(continueButton->OnClick, &FacebookStandIn::Accept);
    Listen(cancelButton->OnClick, &FacebookStandIn::Finish);
    // Closes the sheet a little later, so that what lies below still sees that the key was for the sheet.
    Listen(TheInput().OnBack, [this] {
        if (TheInput().CanReach(*cancelButton)) After(0, [this] { Finish(); });
    });
}

bool FacebookStandIn::IsLoggedIn() const { return TheSecrets().Has(profileAddressKey); }

void FacebookStandIn::LogIn(std::function<void()> onDone) {
    LogOut();
    whenDone = std::move(onDone);
    sheet->SetActive(true);
    for (const auto& field : {nameField, addressField}) {
        field->SetText("");
        field->ShowError("");
    }
    TheInput().Focus(nameField.Get());
}

void FacebookStandIn::Accept() {
    const auto askFor = [](TextField& field, const char* what) {
        field.ShowError(what);
        TheInput().Focus(&field);
    };
    if (nameField->Text().empty()) return askFor(*nameField, "Please enter a name.");
    if (addressField->Text().find('@') == std::string::npos)
        return askFor(*addressField, "Please enter an email address.");
    TheSecrets().SetText(profileNameKey, nameField->Text());
    TheSecrets().SetText(profileAddressKey, addressField->Text());
    Finish();
}

void FacebookStandIn::Finish() {
    sheet->SetActive(false);
    if (const auto call = std::exchange(whenDone, nullptr)) call();
}

void FacebookStandIn::LogOut() {
    TheSecrets().Delete(profileNameKey);
    TheSecrets().Delete(profileAddressKey);
}

FacebookStandIn::Profile FacebookStandIn::GetProfile() const {
    if (!IsLoggedIn()) return {};
    const std::string name = TheSecrets().GetText(profileNameKey);
    const std::string address = TheSecrets().GetText(profileAddressKey);
    const size_t blank = name.find(' ');
    return {{"id", Sha256Hex(address).substr(0, 16)},
            {"name", name},
            {"first_name", name.substr(0, blank)},
            {"last_name", blank == std::string::npos ? "" : name.substr(blank + 1)},
            {"email", address}};
}

void FacebookStandIn::LogAppEvent(const std::string& name, const std::string& detail) const {
    log::Debug("Facebook would count {} {}", name, detail);
}

}  // namespace engine
