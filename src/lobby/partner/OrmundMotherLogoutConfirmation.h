// Asks before the partner signs out, and warns when there is no connection to sign in with again.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino {

class OrmundMotherLogoutConfirmation : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void ShowWarning();

    engine::Ref<engine::Button> confirmBtn, cancelBtn;
    engine::Ref<engine::Label> statusText;
};

}  // namespace casino
