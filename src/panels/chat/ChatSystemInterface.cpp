#include "panels/chat/ChatSystemInterface.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListLayout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "foundation/dialogs/SlidingPanel.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Alerts.h"
#include "foundation/widgets/Transitions.h"
#include "foundation/widgets/UIPointerDownListener.h"
#include "panels/GameShell.h"
#include "panels/chat/ChatMessageObject.h"
#include "panels/chat/ChatSystem.h"
#include "services/adverts/AdManager.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/chat/ChatClient.h"

namespace casino {

REGISTER_COMPONENT(ChatSystemInterface);
REGISTER_COMPONENT(KenoChatSystemInterface);

namespace {

constexpr float passingSeconds = 4, fadeSeconds = 0.25f;
constexpr const char* needsGold = "You need to upgrade to Gold to use this feature!";

bool HasChat(UserAccessLevel level) {
    return level == UserAccessLevel::Gold || level == UserAccessLevel::Silver;
}

void AskToUpgrade() {
    if (Alerts::instance) Alerts::instance->ShowAlert(needsGold, false);
    // The player may have gone gold on another device.
    UserAPI::PostUserDetailsRequest();
}

}  // namespace

void ChatSystemInterface::Describe(engine::Fields& fields) {
    fields("chatMessagePrefab", chatMessagePrefab)("scrollContent", scrollContent)("scrollRect", scrollRect);
    fields("connectedElsewhereMessage", connectedElsewhereMessage)("nonGoldContent", nonGoldContent);
    fields("chatActiveContent", chatActiveContent)("drawer", drawer)("passingMessages", passingMessages);
    fields("chatInputField", chatInputField)("submitButton", submitButton);
    fields("minimiseChatButton", minimiseChatButton)("chatInactiveButtons", chatInactiveButtons);
    fields("inactiveChatMessageTexts", inactiveChatMessageTexts)("latestMessageText", latestMessageText);
    fields("emptyListText", emptyListText);
}

void ChatSystemInterface::OnEnable() {
    ChatWindow::instance = this;
    Listen(UIManagerState::OnReset(SharedElement::Chat), [this] {
        ResetChatInterface();
        ResetChatSystem(true);
    });
    Listen(UserAPI::onLogin, &ChatSystemInterface::OnUserChanged);
    Listen(UserAPI::onLogout, [this] {
        OnUserChanged();
        Disconnect();
    });
    Listen(Messenger::On<MessengerMessageType::InternetAccessible>(),
           &ChatSystemInterface::UpdateInternetConnection);
    Listen(AdManager::BannerLoaded, [this](bool) { Refresh(); });
    Listen(UIPointerDownListener::OnPointerDownFired, [this] {
        if (level != UserAccessLevel::Gold) AskToUpgrade();
    });

    Listen(submitButton->OnClick, &ChatSystemInterface::SubmitButtonClicked);
    Listen(chatInputField->OnChange, [this](const std::string&) { Refresh(); });
    for (const auto& button : chatInactiveButtons)
        Listen(button->OnClick, &ChatSystemInterface::ChatInactiveClicked);
    for (const auto& passing : passingMessages)
        Listen(passing->Need<engine::Button>().OnClick, &ChatSystemInterface::MaximiseChat);
    if (minimiseChatButton) Listen(minimiseChatButton->OnClick, &ChatSystemInterface::MinimiseChat);
    if (drawer) Listen(drawer->OnClosed, &ChatSystemInterface::MinimiseChat);
}

void ChatSystemInterface::OnDisable() {
    if (ChatWindow::instance == this) ChatWindow::instance = nullptr;
    awaitingReconnect = false;
    ClearChat();
}

void ChatSystemInterface::OnFrame() {
    if (isChatMinimised) return;
    const char* hint =
        ChatClient::IsChatReady() ? "Say hello to the other players." : "Not connected to the chat.";
    emptyListText->SetText(messageInstances.empty() ? hint : "");
}

// The connection.

ChatSystem& ChatSystemInterface::System() const { return Need<ChatSystem>(); }

bool ChatSystemInterface::AllowChat() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    return !user.IsOrmund() && user.AllowChat() && user.IsGoldOrSilver();
}

void ChatSystemInterface::ResetChatSystem(bool shouldConnect) {
    if (!shouldConnect) return Disconnect();
    awaitingReconnect = System().IsListening() && System().Reconnect();
    if (!awaitingReconnect) TestAndConnect();
}

void ChatSystemInterface::OnReconnect() {
    engine::log::Info("On Reconnect");
    awaitingReconnect = false;
    TestAndConnect();
}

// After another device has taken over, this one stays away: otherwise they would take turns for ever.
void ChatSystemInterface::TestAndConnect() {
    if (!AllowChat())
        Disconnect();
    else if (!System().IsListening() && !connectedElsewhere)
        System().ConnectToChatWhenAble();
}

void ChatSystemInterface::Disconnect() {
    System().DisconnectClient();
    ClearChat();
}

void ChatSystemInterface::UpdateInternetConnection(bool isConnected) {
    if (awaitingReconnect) return;
    isConnected ? TestAndConnect() : Disconnect();
}

// The same player is announced again and again, perhaps in the middle of a sentence.
void ChatSystemInterface::OnUserChanged() {
    if (level == UserAPI::GetUserLoginType()) return;
    UpdateChatAbilities();
    if (level == UserAccessLevel::Gold && Alerts::instance) Alerts::instance->Withdraw(needsGold);
    // A silver member who has just become gold has listened without a list.
    if (ChatClient::IsChatReady()) ShowChatHistory(System().GetChatHistory());
}

// The bar and the panel.

void ChatSystemInterface::ResetChatInterface() {
    chatInputField->SetText("");
    ShowConnectedElsewhereMessage(false);
    UpdateChatAbilities();
}

bool ChatSystemInterface::StaysOpen() const {
    return !drawer && GameShell::instance && GameShell::instance->GetGameSize() == GameSize::NonWidescreen;
}

void ChatSystemInterface::UpdateChatAbilities() {
    level = UserAPI::GetUserLoginType();
    HasChat(level) && StaysOpen() ? MaximiseChat() : MinimiseChat();
}

void ChatSystemInterface::MinimiseChat() {
    isChatMinimised = true;
    if (drawer) drawer->Close();
    ShowLatest(System().GetLastMessage());
    Refresh();
}

void ChatSystemInterface::MaximiseChat() {
    isChatMinimised = false;
    if (drawer) drawer->Open();
    for (const auto& passing : passingMessages) passing->SetActive(false);
    ShowLatest(System().GetLastMessage());
    Refresh();
    ScrollToNewest();
}

void ChatSystemInterface::EnableSubmitButton(bool setActive) {
    isOnline = setActive;
    Refresh();
}

void ChatSystemInterface::ShowConnectedElsewhereMessage(bool doShow) {
    connectedElsewhere = doShow;
    ClearChat();
    ShowLatest(System().GetLastMessage());
    Refresh();
}

void ChatSystemInterface::Refresh() {
    const bool isGold = level == UserAccessLevel::Gold;
    // For the partner's staff, a tablet's strip is covered.
    const bool isCovered = !drawer && APIInterface::GetUser().IsOrmund();
    const bool hasBar = !isCovered && (HasChat(level) || (InvitesToGold() && !AdManager::HasBanner()));
    for (const auto& button : chatInactiveButtons)
        button->Object().SetActive(hasBar && (isChatMinimised || drawer));
    if (chatActiveContent) chatActiveContent->SetActive(!isChatMinimised && !isCovered);
    if (minimiseChatButton) minimiseChatButton->Object().SetActive(!StaysOpen());
    connectedElsewhereMessage->SetActive(connectedElsewhere);
    nonGoldContent->SetActive(!isGold && !connectedElsewhere);
    scrollRect->Object().SetActive(isGold && !connectedElsewhere);

    const bool canSend = isGold && isOnline && !connectedElsewhere;
    chatInputField->SetInteractable(canSend);
    submitButton->SetInteractable(canSend && !chatInputField->Text().empty());
}

void ChatSystemInterface::ChatInactiveClicked() { HasChat(level) ? MaximiseChat() : AskToUpgrade(); }

// What cannot be sent stays where it is; the empty list says why.
void ChatSystemInterface::SubmitButtonClicked() {
    const std::string& message = chatInputField->Text();
    const bool isSent = !message.empty() && ChatClient::SendChatMessage(message);
    if (isSent) {
        chatInputField->SetText("");
        Refresh();
        ScrollToNewest();  // where it will appear
    }
    // Whoever has pressed "Send" goes on writing. After a key press, what is still there would be selected, and
    // replaced by the next letter.
    if (isSent || !engine::TheInput().IsFocusShown()) engine::TheInput().Focus(chatInputField.Get());
}

// The messages.

void ChatSystemInterface::ShowChatHistory(const std::vector<ChatMessage>& history) {
    ClearChat();
    for (const ChatMessage& message : history) newMessages.push_back({message, true});
    ShowLatest(System().GetLastMessage());
}

void ChatSystemInterface::ShowNewMessage(const ChatMessage& message) {
    if (newMessages.size() >= ChatClient::mostMessages) newMessages.pop_front();
    newMessages.push_back({message, false});
    ShowLatest(&message);
    if (passingMessages.empty() || !isChatMinimised) return;
    for (const auto& passing : passingMessages) FadeIn(*passing, fadeSeconds);
    endOfPassing.Cancel();
    endOfPassing = After(passingSeconds, [this] {
        for (const auto& passing : passingMessages) FadeOut(*passing, fadeSeconds);
    });
}

// Once a frame: however much a server sends in one, no more lines are made than the list shows.
void ChatSystemInterface::OnLateFrame() {
    if (newMessages.empty()) return;
    const bool isAtNewest =
        messageInstances.empty() || scrollRect->Destination() >= scrollRect->MaxOffset() - 1;
    for (const auto& [message, isHistory] : std::exchange(newMessages, {}))
        CreateMessageObject(message, isHistory);
    if (isAtNewest) ScrollToNewest();
}

void ChatSystemInterface::CreateMessageObject(const ChatMessage& message, bool history) {
    if (level != UserAccessLevel::Gold) return;
    if (messageInstances.size() >= ChatClient::mostMessages) {
        // Whoever reads further up keeps the same lines in sight.
        scrollRect->GiveWay(messageInstances.front()->Size().y);
        messageInstances.front()->SetActive(false);
        messageInstances.front()->Destroy();
        messageInstances.pop_front();
    }
    engine::SceneObject& row = chatMessagePrefab->Copy(scrollContent.Get());
    row.name = "ChatMessage";
    row.SetActive(true);
    row.Need<ChatMessageObject>().SetMessage(message, history);
    messageInstances.emplace_back(&row);
}

void ChatSystemInterface::ShowLatest(const ChatMessage* message) {
    std::string latest;
    if (message) latest = message->username + (message->username.empty() ? "" : ": ") + message->message;
    engine::ForeignText::Show(*latestMessageText, latest);
    if (latest.empty()) latest = "Chat";
    if (connectedElsewhere) latest = "Connected on another device";
    for (const auto& label : inactiveChatMessageTexts)
        engine::ForeignText::Show(*label, HasChat(level) ? latest : "Go GOLD to use chat");
}

void ChatSystemInterface::ScrollToNewest() {
    scrollContent->Need<engine::ListLayout>().LayOutNow();
    scrollRect->SetOffset(scrollRect->MaxOffset());
}

void ChatSystemInterface::ClearChat() {
    newMessages.clear();
    for (const auto& row : std::exchange(messageInstances, {})) {
        if (!row) continue;
        row->SetActive(false);
        row->Destroy();
    }
}

}  // namespace casino
