#include "panels/dialogs/SupportInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "foundation/ports/Alerts.h"
#include "services/support/SupportManager.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(SupportInterface);

void SupportInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("submitButton", submitButton)("categoryDropdown", categoryDropdown);
    fields("messageInputField", messageInputField)("status", status)("guestHint", guestHint);
}

void SupportInterface::OnEnable() {
    DialogPanel::OnEnable();
    Listen(submitButton->OnClick, &SupportInterface::OnSubmitClicked);
    Listen(messageInputField->OnChange, [this](const std::string&) { Refresh(); });
    // The next player must not read the message.
    Listen(UserAPI::onLogout, [this] { writer.reset(); });
}

void SupportInterface::Open() {
    DialogPanel::Open();
    const int member = APIInterface::SignedInMember();
    if (std::exchange(writer, member) != member) {
        categoryDropdown->Select(0);
        messageInputField->SetText("");
        status->SetText("");
        sending.reset();
        atService = {};
    }
    Refresh();
}

// A player who closes the panel drops what they were writing, unless it could not be sent. A change of scene
// closes it too, and drops nothing.
void SupportInterface::Dismiss() {
    if (status->Text().empty()) writer.reset();
    Close();
}

void SupportInterface::Refresh() {
    const bool isSending = sending.has_value();
    categoryDropdown->SetInteractable(!isSending);
    messageInputField->SetInteractable(!isSending);
    closeButton->SetInteractable(!isSending);
    submitButton->SetInteractable(!isSending && !messageInputField->Text().empty());
    guestHint->SetActive(status->Text().empty() && !APIInterface::IsUserLoggedIn());
}

void SupportInterface::OnSubmitClicked() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    const Message message{user.formattedName, user.lmid,
                          categoryDropdown->Options().at(categoryDropdown->Selected()),
                          messageInputField->Text()};
    sending = message;
    writer = APIInterface::SignedInMember();
    status->SetText("<color=text-soft>Sending...</color>");
    Refresh();
    if (message == atService) return TellTeam(message);
    MotherAPI::PostSupportRequest(message.topic, message.text, SupportManager::GetAdditionalInfo(),
                                  [this, message](const SuccessValidationResponse& reply) {
                                      if (reply.requestFailed) return OnAnswer(message, false);
                                      if (reply.success) atService = message;
                                      TellTeam(message);
                                  });
}

void SupportInterface::TellTeam(const Message& message) {
    SupportManager::RequestSupport(
        message.player, message.lmid, SupportManager::GetAppName(), message.topic, message.text,
        message == atService,
        [this, message](bool isSuccess, const std::string&) { OnAnswer(message, isSuccess); });
}

void SupportInterface::OnAnswer(const Message& message, bool isSuccess) {
    if (message != sending) return;  // the panel is another player's by now
    sending.reset();
    Refresh();
    if (!isSuccess)
        return status->SetText(SupportManager::DescribeFailure(SupportManager::DataType::Support));
    writer.reset();
    if (!IsOpen()) return;
    Close();
    Alerts::instance->ShowAlert("Thank you! Your message has been sent.", false);
}

}  // namespace casino
