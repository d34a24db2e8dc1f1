// A message to the operator's support, under one of several topics. It goes to the service and, once that has
// answered, to the team chat; one that has not reached the team stays in the panel, to be sent again.
#pragma once

#include <optional>
#include <string>

#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class DropDown;
class Label;
class TextField;
}  // namespace engine

namespace casino {

class SupportInterface : public DialogPanel {
public:
    static inline engine::Ref<SupportInterface> instance;

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void Dismiss() override;

private:
    struct Message {
        std::string player;
        int lmid = 0;
        std::string topic, text;

        bool operator==(const Message&) const = default;
    };

    void OnSubmitClicked();
    void TellTeam(const Message& message);
    void OnAnswer(const Message& message, bool isSuccess);
    void Refresh();

    engine::Ref<engine::Button> submitButton;
    engine::Ref<engine::DropDown> categoryDropdown;
    engine::Ref<engine::TextField> messageInputField;
    engine::Ref<engine::Label> status;
    engine::Ref<engine::SceneObject> guestHint;  // in the place of the status, while that is empty

    std::optional<Message> sending;
    std::optional<int> writer;  // whose text is kept: until it has been sent or dropped, or they sign out
    Message atService;          // so that another try does not send it twice
};

}  // namespace casino
