#include "panels/dialogs/ReviewInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/devices/DeviceLife.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "foundation/StoredKeys.h"
#include "panels/player/StarRow.h"
#include "services/analytics/FirebaseListener.h"
#include "services/links/AppRating.h"
#include "services/support/SupportManager.h"
#include "webclient/APIInterface.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(ReviewInterface);

namespace {

constexpr int allStars = 5;

}  // namespace

void ReviewInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("starsPage", starsPage)("wordsPage", wordsPage)("appTypeText", appTypeText)("status", status);
    fields("optionAButton", optionAButton)("optionAButtonText", optionAButtonText);
    fields("optionBButton", optionBButton)("optionBButtonText", optionBButtonText);
    fields("starButtons", starButtons)("stars", stars)("feedbackInputField", feedbackInputField);
}

void ReviewInterface::OnWake() {
    instance = this;
    ReviewPrompt::instance = this;
}

void ReviewInterface::OnEnable() {
    DialogPanel::OnEnable();
    Listen(optionAButton->OnClick, &ReviewInterface::OnOptionAClicked);
    Listen(optionBButton->OnClick, &ReviewInterface::OnOptionBClicked);
    for (int index = 0; index < std::ssize(starButtons); ++index)
        Listen(starButtons[index]->OnClick, [this, index] {
            starCount = index + 1;
            Refresh();
        });
    Listen(engine::DeviceLife::OnResume, &ReviewInterface::OnReturnFromStore);
    // A desktop shows the store beside the app, which never went to the background.
    Listen(engine::TheInput().OnAnyPress, [this](engine::Vec2) { OnReturnFromStore(); });
}

bool ReviewInterface::HasPromptedForReview() const {
    return engine::ThePreferences().GetInt(StoredKeys::reviewPrompted) == 1;
}

void ReviewInterface::SetHasReviewed() { engine::ThePreferences().SetInt(StoredKeys::reviewPrompted, 1); }

void ReviewInterface::Show(std::function<void(int, const std::string&)> onSubmit) {
    if (IsOpen() || isSending) return;
    submittedCallback = std::move(onSubmit);
    page = Page::Stars;
    starCount = 0;
    followStoreURL = hasVisitedStore = false;
    appTypeText->SetText(SupportManager::GetAppName());
    status->SetText("");
    feedbackInputField->SetText("");
    Refresh();
    Open();
}

void ReviewInterface::Refresh() {
    const bool isStars = page == Page::Stars, isWaiting = isSending || followStoreURL;
    starsPage->SetActive(isStars);
    wordsPage->SetActive(!isStars);
    starsPage->isInteractable = wordsPage->isInteractable = !isWaiting;
    stars->SetStars(starCount);
    optionAButtonText->SetText(isStars && starCount < allStars ? "Next" : "Submit");
    optionBButtonText->SetText(isStars ? "Close" : "Back");
    optionAButton->SetInteractable(!isWaiting && starCount > 0);
    optionBButton->SetInteractable(!isWaiting);
}

void ReviewInterface::OnOptionAClicked() {
    engine::TheInput().IgnoreSecondTap();
    status->SetText("");
    if (page == Page::Words) {
        SubmitReview(feedbackInputField->Text());
    } else if (starCount < allStars) {
        page = Page::Words;
        Refresh();
        engine::TheInput().Focus(feedbackInputField.Get());
    } else if (hasVisitedStore) {
        SubmitReview("");
    } else {
        VisitStore();
    }
}

void ReviewInterface::OnOptionBClicked() {
    engine::TheInput().IgnoreSecondTap();
    if (followStoreURL) return OnReturnFromStore();
    if (isSending) return;
    if (page == Page::Stars) return Close();
    page = Page::Stars;
    status->SetText("");
    Refresh();
}

void ReviewInterface::VisitStore() {
    SetHasReviewed();
    followStoreURL = hasVisitedStore = true;
    status->SetText("<color=text-soft>Thank you! Tap here when you are back from the store.</color>");
    Refresh();
    AppRating::OpenStoreReviewPage();
}

void ReviewInterface::OnReturnFromStore() {
    if (std::exchange(followStoreURL, false)) SubmitReview("");
}

void ReviewInterface::SubmitReview(const std::string& content) {
    SetHasReviewed();
    isSending = true;
    status->SetText("<color=text-soft>Sending...</color>");
    Refresh();
    const UserDetailsResponse& user = APIInterface::GetUser();
    const auto onAnswer = [this, content](bool isSuccess, const std::string&) {
        isSending = false;
        Refresh();
        using enum SupportManager::DataType;
        // Without a team chat, the operator reads a member's review where the club rewards it.
        const bool isForClubAlone = !SupportManager::IsAvailable(Review) && APIInterface::IsUserLoggedIn() &&
                                    Connection::IsConnected();
        if (!isSuccess && !isForClubAlone) return status->SetText(SupportManager::DescribeFailure(Review));
        Close();
        FirebaseListener::OnUserFeedbackSubmitted(starCount);
        if (submittedCallback) submittedCallback(starCount, content);
    };
    SupportManager::SubmitReview(user.formattedName, user.lmid, SupportManager::GetAppName(), starCount,
                                 content, onAnswer);
}

}  // namespace casino
