// What the player allows to be shared, and the panel on which they say so. It opens unasked on the first
// visit to the lobby when a choice is missing, except in the United States.
#pragma once

#include "engine/scene/Scenes.h"
#include "foundation/dialogs/DialogPanel.h"
#include "services/privacy/GDPROption.h"

namespace casino {

struct GeoDataResponse;

class DataPrivacyInterface : public DialogPanel {
public:
    using OptionType = GDPROption::OptionType;

    static inline engine::Ref<DataPrivacyInterface> instance;

    // The player has made their choices.
    static inline engine::Event<> OnConsentConfirmed;

    // Whether anything may be reported.
    static bool AnalyticsAllowed();
    // A refusal counts wherever it stands: on the device, or in the member's record.
    static bool PersonalisedAdsAllowed();
    static bool RequireConsent();

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void Dismiss() override;
    // Choices are stored as they are made, so they apply however the panel closes.
    void Disappear() override;

private:
    void PromptGDPRConsent(const std::string& scene, engine::SceneMode mode);
    void OnGeoDataRetrieved(const GeoDataResponse& place);
    void OnUserConsent(OptionType option, bool isGiven);
    void Confirm();

    std::vector<engine::Ref<GDPROption>> options;
    engine::Ref<engine::Button> analyticsPrivacyBtn, confirmBtn;

    bool isPromptDue = false;
    bool awaitingCountryCode = false;
    bool personalisedAdsConsentChanged = false;
};

}  // namespace casino
