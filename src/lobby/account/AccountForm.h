// What the forms of an account have in common: they lock while the service is asked, and say what went wrong
// next to the field that it is about.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
class TextField;
}  // namespace engine

namespace casino {

class AccountForm : public engine::Component {
public:
    // For the cancel button and the device's back button.
    virtual void Close();

protected:
    void Describe(engine::Fields& fields) override;
    // Empties all fields.
    void OnEnable() override;
    // Puts the cursor into this field, so that the player can write at once.
    void StartAt(const engine::Ref<engine::TextField>& field);
    // The field's text without the blanks around it, which come with pasting and which nobody sees.
    static std::string TextIn(const engine::TextField& field);

    void SetFormInteractable(bool isInteractable);
    // In the form's own line, in place of all earlier messages.
    void Say(std::string_view message, bool isMistake);
    // Locks the form while the service is asked, and shows the message.
    void AwaitService(std::string_view message);
    // Unlocks it. Without a field the message stands in the form's own line.
    void Fail(std::string_view reason, const engine::Ref<engine::TextField>& field = {});
    bool IsAwaitingService() const { return isAwaiting; }

    engine::Ref<engine::Button> submitBtn, cancelBtn;

private:
    engine::Ref<engine::Label> userMessage;
    bool isAwaiting = false;
};

}  // namespace casino
