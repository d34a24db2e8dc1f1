// Asks for one to five stars. Five lead to the app's page in the store, fewer to a page for the player's own
// words; either way the operator's team hears of it.
#pragma once

#include "foundation/dialogs/DialogPanel.h"
#include "panels/ReviewPrompt.h"

namespace engine {
class Label;
class TextField;
}  // namespace engine

namespace casino {

class StarRow;

class ReviewInterface : public DialogPanel, public ReviewPrompt {
public:
    static inline engine::Ref<ReviewInterface> instance;

    bool HasPromptedForReview() const override;
    void Show(std::function<void(int, const std::string&)> onSubmit) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void Dismiss() override { OnOptionBClicked(); }

private:
    enum class Page : uint8_t { Stars, Words };

    static void SetHasReviewed();
    void OnOptionAClicked();
    void OnOptionBClicked();
    void VisitStore();
    void OnReturnFromStore();
    void SubmitReview(const std::string& content);
    void Refresh();

    engine::Ref<engine::SceneObject> starsPage, wordsPage;
    engine::Ref<engine::Button> optionAButton, optionBButton;
    engine::Ref<engine::Label> optionAButtonText, optionBButtonText, appTypeText, status;
    std::vector<engine::Ref<engine::Button>> starButtons;
    engine::Ref<StarRow> stars;
    engine::Ref<engine::TextField> feedbackInputField;

    std::function<void(int, const std::string&)> submittedCallback;
    Page page = Page::Stars;
    int starCount = 0;
    bool followStoreURL = false;  // the player is away at the store
    bool hasVisitedStore = false;
    bool isSending = false;
};

}  // namespace casino
