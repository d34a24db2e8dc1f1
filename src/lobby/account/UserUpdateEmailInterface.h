// The lobby's form for changing the email address, which is also the name that the player signs in with.
#pragma once

#include "lobby/account/AccountForm.h"
#include "webclient/records/Record.h"

namespace casino {

class UserUpdateEmailInterface : public AccountForm {
public:
    void Close() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void ConfirmPressed();
    void OnEmailChanged(const SuccessValidationResponse& reply);

    engine::Ref<engine::TextField> updatedEmailField;
    engine::Ref<engine::Label> currentEmailLabel;
    engine::Ref<engine::Button> signOutBtn;
};

}  // namespace casino
