// Asks the member whether they really want to spend their points on a product.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/dialogs/DialogPanel.h"

namespace casino {

class RedeemInterface : public DialogPanel {
public:
    static inline engine::Ref<RedeemInterface> instance;

    // The answer comes once, however the dialog is closed.
    void Show(const std::string& product, int cost, std::function<void(bool isConfirmed)> onAnswer);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Answer(bool isConfirmed);

    engine::Ref<engine::Button> confirmButton;
    engine::Ref<engine::Label> headingText, productText, infoText;
    std::function<void(bool)> resultCallback;
};

}  // namespace casino
