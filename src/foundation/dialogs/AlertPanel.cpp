#include "foundation/dialogs/AlertPanel.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceBrowser.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Account.h"
#include "foundation/ports/LobbyForms.h"

namespace casino {

REGISTER_COMPONENT(AlertPanel);

namespace {

// How long a dialog still counts as open after it has closed.
constexpr double afterglow = 0.1;
// How long the player reads that the app is checking an email address, before it does so: the answer can come
// at once, and takes the place of that text.
constexpr double readingTime = 1;
// How long to wait for that answer.
constexpr double longestWait = 15;

// A taller text scrolls, so that the buttons stay on the screen.
constexpr float tallestText = 400;

// Handlers for a question that has yet to be asked.
struct Answers {
    engine::Event<> confirmed, cancelled;
};
std::shared_ptr<Answers>& NextAnswers() {
    struct Next {
        std::shared_ptr<Answers> answers = std::make_shared<Answers>();
    };
    return engine::RunState<Next>().answers;
}

std::string InvitationToSignUp(bool maxAnonHandsReached) {
    const bool isPoker = App::IsPokerOrPokerMobile(), isKeno = App::IsKenoOrKenoMobile();
    const char* product = isPoker ? "Lumora" : isKeno ? "Kestrava" : "";
    const char* kind = isPoker ? "video poker" : isKeno ? "keno" : "";
    const int count = GameManagementInterface::CountNonGoldGames();
    if (!maxAnonHandsReached)
        return fmt::format(
            "Please sign up for a free {} account to play this game.\nSigning up gets you access to {} "
            "official {} games with unlimited credits and hands at no cost.",
            product, count, kind);
    const std::string games = isPoker  ? fmt::format("{} games", count)
                              : isKeno ? fmt::format("{} different keno games", count)
                                       : "";
    return fmt::format(
        "Please sign up for a free {} account.\nSigning up gives you access to unlimited credits for {} "
        "at no cost.",
        product, games);
}

}  // namespace

engine::Event<>& AlertPanel::OnAlertConfirmed() { return NextAnswers()->confirmed; }
engine::Event<>& AlertPanel::OnAlertCancelled() { return NextAnswers()->cancelled; }

void AlertPanel::Describe(engine::Fields& fields) {
    PanelObject::Describe(fields);
    fields("headerText", headerText)("statusText", statusText)("confirmText", confirmText);
    fields("cancelText", cancelText)("getStartedText", getStartedText);
    fields("confirmButton", confirmButton)("cancelButton", cancelButton);
    fields("getStartedButton", getStartedButton)("closeButton", closeBtn);
    fields("panelObject", panelObject)("statusView", statusView)("atWork", atWork);
}

void AlertPanel::OnWake() {
    if (instance) return Object().Destroy();
    instance = this;
    Alerts::instance = this;
    engine::TheWorld().KeepAcrossScenes(Object());
    SetPanelObject(*panelObject);
    frameHeight = panelObject->Size().y - statusView->Object().Size().y;
}

void AlertPanel::OnEnable() {
    Listen(confirmButton->OnClick, &AlertPanel::OnConfirmButtonPressed);
    Listen(getStartedButton->OnClick, &AlertPanel::OnConfirmButtonPressed);
    Listen(cancelButton->OnClick, &AlertPanel::OnCancelButtonPressed);
    Listen(closeBtn->OnClick, &AlertPanel::ClosePressed);
    Listen(engine::TheInput().OnBack, &AlertPanel::OnBack);
    Listen(Account::onRefreshed, &AlertPanel::UserRefreshed);
}

bool AlertPanel::Question::Repeats(const Question& other) const {
    const bool isSame = topic == other.topic && text == other.text && isLocked == other.isLocked;
    return isSame && (topic != Topic::Any || (!onYes && !onNo && !other.onYes && !other.onNo));
}

void AlertPanel::Put(Question question) {
    if (std::ranges::any_of(questions, [&](const Question& other) { return question.Repeats(other); }))
        return;
    auto place = question.topic == Topic::Any
                     ? questions.end()
                     : std::ranges::find(questions, question.topic, &Question::topic);
    if (question.isLocked) {
        if (place != questions.end()) questions.erase(place);
        place = questions.insert(questions.begin(), std::move(question));
    } else if (place != questions.end()) {
        *place = std::move(question);
    } else {
        place = questions.insert(place, std::move(question));
    }
    if (place == questions.begin()) Dress(questions.front());
}

void AlertPanel::Next() {
    questions.pop_front();
    ShowFirst();
}

void AlertPanel::ShowFirst() {
    if (questions.empty())
        Disappear();
    else
        Dress(questions.front());
}

void AlertPanel::Disappear() {
    Hide();
    SetGamePaused(false);
    clearing.Cancel();
    clearing = After(afterglow, [this] { panelActive = false; });
}

void AlertPanel::Dress(const Question& question) {
    const Alerts::Options& options = question.options;
    headerText->SetText(options.header);
    statusText->SetText(options.hasTags ? question.text : engine::TextBlock::WithoutTags(question.text));
    confirmText->SetText(options.yes);
    cancelText->SetText(options.no);
    getStartedText->SetText(options.yes);
    const bool canConfirm = !question.isWaiting && !options.yes.empty();
    confirmButton->Object().SetActive(canConfirm && !question.isInvitation);
    getStartedButton->Object().SetActive(canConfirm && question.isInvitation);
    cancelButton->Object().SetActive(!question.isWaiting && options.showCancel);
    closeBtn->Object().SetActive(options.showClose);
    atWork->SetActive(question.isWaiting);
    const float width = panelObject->Size().x, textWidth = statusText->Object().Size().x;
    const float textHeight = statusText->Measure(textWidth).y;
    statusText->Object().SetSize({textWidth, textHeight});
    statusView->SetOffset(0);
    panelObject->SetSize({width, frameHeight + std::min(textHeight, tallestText)});

    if (engine::TheWorld().camera.zoom > 1) Messenger::Broadcast<MessengerMessageType::PPCameraZoomOut>(true);
    SetGamePaused(options.pauseGame);
    clearing.Cancel();
    panelActive = true;
    // Reopened, so that the player sees that this is another question.
    panelObject->SetActive(false);
    Show();
}

void AlertPanel::SetGamePaused(bool isPaused) {
    if (std::exchange(hasPausedGame, isPaused) == isPaused) return;
    if (isPaused) return OnPauseGame.Raise(true);
    engine::TheWorld().AtEndOfFrame([] {
        if (!instance || !instance->hasPausedGame) OnPauseGame.Raise(false);
    });
}

// The dialog moves on before the handler is called, so that the handler can ask again at once.
void AlertPanel::OnConfirmButtonPressed() {
    const Question answered = questions.front();
    if (!answered.isLocked) Next();
    if (answered.onYes) answered.onYes();
}

void AlertPanel::OnCancelButtonPressed() {
    const Question answered = questions.front();
    Next();
    if (answered.onNo) answered.onNo();
}

// Gives the most harmless answer that there is. It does so a little later, so that what lies below still sees
// that Escape was meant for the dialog.
void AlertPanel::OnBack() {
    if (!Active()) return;
    for (engine::Button* button : {closeBtn.Get(), cancelButton.Get(), confirmButton.Get()})
        if (button->Object().IsActive()) {
            if (!questions.front().isLocked)
                After(0, [button] {
                    if (button->IsAlive()) button->Click();
                });
            return;
        }
}

void AlertPanel::Reset() {
    if (questions.empty()) return;
    std::erase_if(questions, [](const Question& one) { return !one.options.outlastsGame && !one.isLocked; });
    ShowFirst();
}

void AlertPanel::ShowAlert(const std::string& status, bool doPause, bool showCancelButton) {
    if (instance) instance->Ask(status, {.showCancel = showCancelButton, .pauseGame = doPause}, {});
}

void AlertPanel::ShowAlertWithOverrides(const std::string& status, bool showCancel, const std::string& header,
                                        const std::string& confirm, const std::string& cancel,
                                        bool showCloseBtn) {
    if (instance)
        instance->Ask(status,
                      {.header = header,
                       .yes = confirm,
                       .no = cancel,
                       .showCancel = showCancel,
                       .showClose = showCloseBtn},
                      {});
}

void AlertPanel::Ask(const std::string& text, const Options& options, std::function<void()> onYes,
                     std::function<void()> onNo) {
    const auto answers = NextAnswers();
    if (!onYes && !onNo && answers->confirmed.Count() + answers->cancelled.Count() > 0) {
        NextAnswers() = std::make_shared<Answers>();
        onYes = [answers] { answers->confirmed.Raise(); };
        onNo = [answers] { answers->cancelled.Raise(); };
    }
    Put({.text = text, .options = options, .onYes = std::move(onYes), .onNo = std::move(onNo)});
}

void AlertPanel::NotifySignInRequired(bool maxAnonHandsReached) {
    if (!instance) return;
    instance->Put({.text = InvitationToSignUp(maxAnonHandsReached),
                   .options = {.header = maxAnonHandsReached ? "Please sign up" : "Sign up required",
                               .yes = "GET STARTED",
                               .no = "Sign In",
                               .showClose = true},
                   .onYes = SignUpPressed,
                   .onNo = SignInPressed,
                   .isInvitation = true});
    onPromptSignup.Raise();
}

void AlertPanel::OpenUpgradeToGoldPrompt(std::function<void()> goGold) {
    if (instance)
        instance->Put({.text = upgradeToGold,
                       .options = {.header = "GOLD EXCLUSIVE",
                                   .yes = "GO GOLD NOW",
                                   .showCancel = false,
                                   .showClose = true},
                       .onYes = std::move(goGold),
                       .isInvitation = true});
}

void AlertPanel::SignUpPressed() { LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::SignUp); }
void AlertPanel::SignInPressed() { LobbyForms::InLobby(&LobbyForms::OpenSignInSelection); }
void AlertPanel::UpdateEmail() { LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::UpdateEmail); }

void AlertPanel::SignInToDifferentAccount() {
    if (Account::instance)
        Account::instance->LogOut([] { LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::Login); });
}

void AlertPanel::OpenUpdateAppVersionAlert(const std::string& text, const std::string& upgradeUrl,
                                           bool forceLockApp) {
    Question question{.text = text, .options = {.showCancel = false}, .topic = Topic::Update};
    if (forceLockApp) {
        question.isLocked = true;
        question.options.yes = upgradeUrl.empty() ? "" : "Go to Google Play Store";
        question.onYes = [upgradeUrl] { engine::DeviceBrowser::Open(upgradeUrl); };
    }
    Put(std::move(question));
}

void AlertPanel::ForceLockApp(const std::string& text) { OpenUpdateAppVersionAlert(text, "", true); }

void AlertPanel::HideAllButtons() {
    for (const auto& button : {closeBtn, confirmButton, cancelButton, getStartedButton})
        button->Object().SetActive(false);
}

void AlertPanel::OpenEmailConfirmation(const std::string& email) {
    Put({.text =
             "An email has been sent to " + email +
             ". Please click the confirmation link contained in that email to confirm your account and begin "
             "playing.",
         .options = {.no = "My email address is incorrect"},
         .onYes = [this] { WaitForEmailConfirmation(); },
         .onNo = UpdateEmail,
         .topic = Topic::Email,
         .endsWhenConfirmed = true});
}

void AlertPanel::WaitForEmailConfirmation() {
    Put({.text = "Verifying email confirmation...",
         .topic = Topic::Email,
         .isWaiting = true,
         .endsWhenConfirmed = true});
    waiting.Cancel();
    waiting = After(readingTime, [this] {
        if (!IsVerifying()) return;
        waiting = After(longestWait, [this] {
            if (IsVerifying()) CloseAlert();
        });
        if (Account::instance) Account::instance->Refresh();
    });
}

bool AlertPanel::IsVerifying() const {
    return std::ranges::any_of(
        questions, [](const Question& one) { return one.topic == Topic::Email && one.isWaiting; });
}

void AlertPanel::Remove(std::deque<Question>::iterator question) {
    if (question != questions.begin()) {
        questions.erase(question);
        return;
    }
    // It closes by itself: a Return that was meant for it must not place a bet.
    engine::TheInput().LeaveButton();
    Next();
}

void AlertPanel::CloseAlert() {
    const auto place = std::ranges::find(questions, Topic::Email, &Question::topic);
    if (place != questions.end()) Remove(place);
}

void AlertPanel::ShowWait(const std::string& text) {
    Put({.text = text, .options = {.header = "One moment"}, .isWaiting = true});
}

void AlertPanel::Withdraw(const std::string& text) {
    while (true) {
        const auto place = std::ranges::find(questions, text, &Question::text);
        if (place == questions.end()) return;
        Remove(place);
    }
}

void AlertPanel::UserRefreshed() {
    if (std::ranges::none_of(questions, &Question::endsWhenConfirmed) ||
        !Account::instance->IsEmailConfirmed())
        return;
    CloseAlert();
    OnEmailConfirmed.Raise();
}

void AlertPanel::EmailAlreadyInUse() {
    Put({.text = "An account already exists with this email address. Please enter a different email address "
                 "for this account, or sign in to your existing account.",
         .options = {.yes = "Sign In", .no = "Update email"},
         .onYes = SignInToDifferentAccount,
         .onNo = UpdateEmail,
         .topic = Topic::Email});
}

}  // namespace casino
