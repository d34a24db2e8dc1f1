// The app's one modal dialog, for everything that the player must read or answer. Questions queue: the next
// one shows when the one before has been answered, and each answer goes to its own question. Texts are plain
// unless the options say otherwise, since many come from the service.
//
//     Alerts::instance->Ask("Delete all games?", {.header = "Delete"}, [this] { DeleteGames(); });
#pragma once

#include <deque>

#include "foundation/dialogs/PanelObject.h"
#include "foundation/ports/Alerts.h"

namespace engine {
class Button;
class Label;
class ScrollView;
}  // namespace engine

namespace casino {

class AlertPanel : public PanelObject, public Alerts {
public:
    static inline engine::Ref<AlertPanel> instance;

    // Raised with the answer to the next question that is asked without handlers of its own, and to no other.
    static engine::Event<>& OnAlertConfirmed();
    static engine::Event<>& OnAlertCancelled();

    // Raised with true when the running game is to wait, and with false when it is to go on.
    static inline engine::Event<bool> OnPauseGame;
    // Somebody without an account has been invited to sign up.
    static inline engine::Event<> onPromptSignup;
    engine::Event<> OnEmailConfirmed;

    // Whether something is being asked, or was a moment ago.
    static bool Open() { return instance && instance->panelActive; }
    static void ShowAlert(const std::string& status, bool doPause, bool showCancelButton);
    static void ShowAlertWithOverrides(const std::string& status, bool showCancel, const std::string& header,
                                       const std::string& confirm, const std::string& cancel,
                                       bool showCloseBtn);

    static void NotifySignInRequired(bool maxAnonHandsReached);
    static constexpr const char* upgradeToGold =
        "Upgrade to gold now to get access to this and other gold exclusive games.";
    static void OpenUpgradeToGoldPrompt(std::function<void()> goGold);
    // These open the lobby's forms, and the lobby first if need be.
    static void SignUpPressed();
    static void SignInPressed();
    static void SignInToDifferentAccount();
    static void UpdateEmail();

    void ShowAlert(const std::string& text, bool showCancel) override { ShowAlert(text, false, showCancel); }
    void Ask(const std::string& text, const Options& options, std::function<void()> onYes,
             std::function<void()> onNo = {}) override;
    void OpenUpdateAppVersionAlert(const std::string& text, const std::string& upgradeUrl,
                                   bool forceLockApp) override;

    // Shows why the app cannot be used, for the rest of the run.
    void ForceLockApp(const std::string& text);
    // Hides the buttons of the question that shows.
    void HideAllButtons();

    void OpenEmailConfirmation(const std::string& email) override;
    // Asks the service whether the address is confirmed, and has the player wait for the answer.
    void WaitForEmailConfirmation();
    // Ends that wait, or a question about the email address. Everything else stays until it is answered.
    void CloseAlert() override;
    void EmailAlreadyInUse();

    void ShowWait(const std::string& text) override;
    void Withdraw(const std::string& text) override;

    // Called when another game has opened. Drops all questions and calls no handlers; a lock stays, and so do
    // questions with `outlastsGame`.
    void Reset();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    // A newer question about the same thing takes the place of the older one.
    enum class Topic : uint8_t { Any, Email, Update };

    struct Question {
        std::string text;
        Options options;
        std::function<void()> onYes{}, onNo{};
        Topic topic = Topic::Any;
        bool isInvitation = false;       // with a larger button
        bool isLocked = false;           // goes before all others, and answering does not close it
        bool isWaiting = false;          // there is nothing to answer
        bool endsWhenConfirmed = false;  // goes once the email address is confirmed

        // Whether asking both would tell the player nothing new.
        bool Repeats(const Question& other) const;
    };

    void Put(Question question);
    void Next();
    void ShowFirst();
    void Remove(std::deque<Question>::iterator question);
    bool IsVerifying() const;
    void Disappear();
    void Dress(const Question& question);
    void SetGamePaused(bool isPaused);

    void OnConfirmButtonPressed();
    void OnCancelButtonPressed();
    void ClosePressed() { Next(); }
    void OnBack();
    void UserRefreshed();

    engine::Ref<engine::Label> headerText, statusText, confirmText, cancelText, getStartedText;
    engine::Ref<engine::Button> confirmButton, cancelButton, getStartedButton, closeBtn;
    engine::Ref<engine::SceneObject> panelObject, atWork;
    engine::Ref<engine::ScrollView> statusView;
    float frameHeight = 0;  // of the dialog without its text

    std::deque<Question> questions;  // the first one shows
    bool panelActive = false;
    bool hasPausedGame = false;
    engine::DelayedCall clearing, waiting;
};

}  // namespace casino
