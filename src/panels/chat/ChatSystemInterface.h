// The chat in a game: a collapsed bar with the latest message, or an open panel with the list and a line to
// write in. It also decides when to connect. Gold members read and write, silver members see the latest
// message, and all others an invitation.
#pragma once

#include <deque>

#include "engine/core/Component.h"
#include "panels/ChatWindow.h"
#include "webclient/chat/ChatMessage.h"
#include "webclient/records/UserDetailsResponse.h"

namespace engine {
class Button;
class Label;
class ScrollView;
class TextField;
}  // namespace engine

namespace casino {

class ChatSystem;
class SlidingPanel;

class ChatSystemInterface : public engine::Component, public ChatWindow {
public:
    void MaximiseChat() override;
    void MinimiseChat() override;
    void EnableSubmitButton(bool setActive) override;

    // For a newly loaded game, which gets a connection of its own.
    void ResetChatInterface();
    void ResetChatSystem(bool shouldConnect);

    // What the chat system reports.
    void ShowChatHistory(const std::vector<ChatMessage>& history);
    void ShowNewMessage(const ChatMessage& message);
    void ShowConnectedElsewhereMessage(bool doShow);
    void ClearChat();
    void OnReconnect();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;
    void OnLateFrame() override;

    // Whether those who may not chat are shown the collapsed bar.
    virtual bool InvitesToGold() const { return true; }

private:
    ChatSystem& System() const;
    static bool AllowChat();
    void TestAndConnect();
    void Disconnect();
    void UpdateInternetConnection(bool isConnected);
    void OnUserChanged();

    // Beside a narrow game the panel has a place of its own.
    bool StaysOpen() const;
    void UpdateChatAbilities();
    void Refresh();
    void ChatInactiveClicked();
    void SubmitButtonClicked();

    void CreateMessageObject(const ChatMessage& message, bool history);
    void ShowLatest(const ChatMessage* message);
    void ScrollToNewest();

    engine::Ref<engine::SceneObject> chatMessagePrefab, scrollContent;
    engine::Ref<engine::SceneObject> chatActiveContent, nonGoldContent, connectedElsewhereMessage;
    engine::Ref<SlidingPanel> drawer;  // holds the panel on a phone, where it opens over the table
    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::TextField> chatInputField;
    engine::Ref<engine::Button> submitButton, minimiseChatButton;
    std::vector<engine::Ref<engine::Button>> chatInactiveButtons;
    engine::Ref<engine::Label> latestMessageText, emptyListText;
    std::vector<engine::Ref<engine::Label>> inactiveChatMessageTexts;
    // On a phone the bar, or the panel beside the game, has room for the button only: the text shows in one of
    // these, for a moment.
    std::vector<engine::Ref<engine::SceneObject>> passingMessages;

    UserAccessLevel level = UserAccessLevel::Anon;
    bool isChatMinimised = true, isOnline = true;
    bool awaitingReconnect = false, connectedElsewhere = false;
    std::deque<engine::Ref<engine::SceneObject>> messageInstances;  // oldest first
    struct NewMessage {
        ChatMessage message;
        bool isHistory;
    };
    std::deque<NewMessage> newMessages;  // those without a line in the list yet, oldest first
    engine::DelayedCall endOfPassing;
};

// The keno builds show no chat to those who cannot use it.
class KenoChatSystemInterface : public ChatSystemInterface {
protected:
    bool InvitesToGold() const override { return false; }
};

}  // namespace casino
