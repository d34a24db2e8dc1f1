// What the player allows to be shared, and the panel on which they say so. It opens by itself on the first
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

    // The player has confirmed their choices.
    static inline engine::Event<> OnConsentConfirmed;

    // Whether anything may be reported.
    static bool AnalyticsAllowed();
    // For those who are not signed in: a member's record has a flag of its own.
    static bool PersonalisedAdsAllowed();
    static bool RequireConsent();

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    // Choices are stored as they are made, so leaving has to apply them too.
    void Dismiss() override { Confirm(); }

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
