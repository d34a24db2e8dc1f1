#include "services/club/RedeemInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"
#include "foundation/Counted.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(RedeemInterface);

namespace {

constexpr const char* RENEWABLE_INFO =
    "<b>Note:</b> You will receive a code for free days of gold that can be used following completion of "
    "your current subscription.";
constexpr const char* NON_RENEWABLE_INFO =
    "<b>Note:</b> Points will be deducted from your balance immediately and this cannot be reversed. If "
    "you're already a GOLD member, your expiration date will be extended.";

}  // namespace

void RedeemInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("confirmButton", confirmButton)("headingText", headingText);
    fields("productText", productText)("infoText", infoText);
}

void RedeemInterface::OnEnable() {
    instance = this;
    DialogPanel::OnEnable();
    Listen(confirmButton->OnClick, [this] {
        Answer(true);
        Close();
    });
    Listen(OnClosed, [this] { Answer(false); });
    Listen(UserAPI::onLogout, [this] { Close(); });
}

void RedeemInterface::Show(const std::string& product, int cost, std::function<void(bool)> onAnswer) {
    headingText->SetText("You are about to redeem <b>" + Counted(cost, "point") + "</b> for");
    engine::ForeignText::Show(*productText, product);
    infoText->SetText(APIInterface::GetUser().IsOnRenewableSubscription() ? RENEWABLE_INFO
                                                                          : NON_RENEWABLE_INFO);
    resultCallback = std::move(onAnswer);
    Open();
}

void RedeemInterface::Answer(bool isConfirmed) {
    if (const auto callback = std::exchange(resultCallback, {})) callback(isConfirmed);
}

}  // namespace casino
