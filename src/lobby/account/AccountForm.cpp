#include "lobby/account/AccountForm.h"

#include "engine/Engine.h"
#include "engine/Letters.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "lobby/Mother.h"
#include "webclient/UserAPI.h"

namespace casino {

void AccountForm::Describe(engine::Fields& fields) {
    fields("submitBtn", submitBtn)("cancelBtn", cancelBtn)("userMessage", userMessage);
}

void AccountForm::OnEnable() {
    for (engine::TextField* field : Object().GetAll<engine::TextField>()) field->SetText({});
    Say({}, false);
    SetFormInteractable(true);
    Listen(cancelBtn->OnClick, &AccountForm::Close);
}

void AccountForm::Close() {
    UserAPI::CancelLogin();
    Mother::instance->CloseLoginInterfaces();
}

// The fields wake after their form.
void AccountForm::StartAt(const engine::Ref<engine::TextField>& field) {
    After(0, [field] { engine::TheInput().Focus(field.Get()); });
}

std::string AccountForm::TextIn(const engine::TextField& field) {
    const std::string& text = field.Text();
    const size_t first = std::min(text.find_first_not_of(' '), text.size());
    return text.substr(first, text.find_last_not_of(' ') + 1 - first);
}

// The way out stays open: the service may never answer.
void AccountForm::SetFormInteractable(bool isInteractable) {
    isAwaiting = !isInteractable;
    for (engine::Touchable* part : Object().GetAll<engine::Touchable>())
        if (part != cancelBtn.Get()) part->SetInteractable(isInteractable);
}

void AccountForm::Say(std::string_view message, bool isMistake) {
    for (engine::TextField* field : Object().GetAll<engine::TextField>()) field->ShowError({});
    userMessage->SetText(message);
    userMessage->SetStyle(isMistake ? "error" : "label");
}

void AccountForm::AwaitService(std::string_view message) {
    Say(message, false);
    SetFormInteractable(false);
}

void AccountForm::Fail(std::string_view reason, const engine::Ref<engine::TextField>& field) {
    // The reason can be the service's own text, and there is only one line for it.
    constexpr size_t longestLine = 70;
    std::string message =
        engine::TextBlock::WithoutTags(reason.substr(0, engine::StartOfLetter(reason, longestLine)));
    std::ranges::replace(message, '\n', ' ');
    if (reason.size() > longestLine) message += "...";
    SetFormInteractable(true);
    Say(field ? "" : message, true);
    if (!field) {
        // Whoever has clicked the button can also try again by Return. A field gets its cursor back by itself.
        After(0, [this] {
            if (!engine::TheInput().Focused()) engine::TheInput().Focus(submitBtn.Get());
        });
        return;
    }
    field->ShowError(message);
    engine::TheInput().Focus(field.Get());
}

}  // namespace casino
