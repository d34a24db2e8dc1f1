#include "panels/dialogs/SupportInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "services/support/SupportManager.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(SupportInterface);

void SupportInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("submitButton", submitButton)("categoryDropdown", categoryDropdown);
    fields("messageInputField", messageInputField)("status", status);
}

void SupportInterface::OnEnable() {
    DialogPanel::OnEnable();
    Listen(submitButton->OnClick, &SupportInterface::OnSubmitClicked);
    Listen(messageInputField->OnChange, [this](const std::string&) { Refresh(); });
    // The next player is not to read it.
    Listen(UserAPI::onLogout, [this] { isUnsent = false; });
}

void SupportInterface::Open() {
    DialogPanel::Open();
    if (!isUnsent && !isSending) {
        categoryDropdown->Select(0);
        messageInputField->SetText("");
        status->SetText("");
        atService = {};
    }
    Refresh();
}

void SupportInterface::Refresh() {
    categoryDropdown->SetInteractable(!isSending);
    messageInputField->SetInteractable(!isSending);
    closeButton->SetInteractable(!isSending);
    submitButton->SetInteractable(!isSending && !messageInputField->Text().empty());
}

void SupportInterface::OnSubmitClicked() {
    const Message message{categoryDropdown->Options().at(categoryDropdown->Selected()),
                          messageInputField->Text()};
    isSending = true;
    status->SetText("<color=text-soft>Sending...</color>");
    Refresh();
    if (message == atService) return TellTeam(message);
    MotherAPI::PostSupportRequest(message.first, message.second, SupportManager::GetAdditionalInfo(),
                                  [this, message](const SuccessValidationResponse& reply) {
                                      if (reply.requestFailed) return OnAnswer(false);
                                      if (reply.success) atService = message;
                                      TellTeam(message);
                                  });
}

void SupportInterface::TellTeam(const Message& message) {
    const UserDetailsResponse& user = APIInterface::GetUser();
    SupportManager::RequestSupport(user.formattedName, user.lmid, SupportManager::GetAppName(), message.first,
                                   message.second, message == atService,
                                   [this](bool isSuccess, const std::string&) { OnAnswer(isSuccess); });
}

void SupportInterface::OnAnswer(bool isSuccess) {
    isSending = false;
    isUnsent = !isSuccess;
    Refresh();
    if (isSuccess)
        Close();
    else
        status->SetText(SupportManager::DescribeFailure(SupportManager::DataType::Support));
}

}  // namespace casino
