#include "services/privacy/DataPrivacyInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "services/links/OpenURLHandler.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"

namespace casino {

REGISTER_COMPONENT(DataPrivacyInterface);

namespace {

using Consent = GDPROption::Consent;

int& FieldOf(DataSharingSettings& record, GDPROption::OptionType option) {
    return option == GDPROption::OptionType::Analytics ? record.analytics : record.advertisingIdentifier;
}

Consent StoredConsent(GDPROption::OptionType option) {
    DataSharingSettings record = Persistence::DataConsent();
    const int value = FieldOf(record, option);
    return value == 1 || value == 2 ? static_cast<Consent>(value) : Consent::Unset;
}

Consent ConsentOf(bool isGiven) { return isGiven ? Consent::Accepted : Consent::Rejected; }

}  // namespace

bool DataPrivacyInterface::AnalyticsAllowed() {
    return StoredConsent(OptionType::Analytics) == Consent::Accepted;
}

bool DataPrivacyInterface::PersonalisedAdsAllowed() {
    const Consent stored = StoredConsent(OptionType::PersonalisedAds);
    if (!APIInterface::IsUserLoggedIn()) return stored == Consent::Accepted;
    return stored != Consent::Rejected && APIInterface::GetUser().AllowPersonalisedAds();
}

bool DataPrivacyInterface::RequireConsent() {
    return !App::IsOrmund() && (StoredConsent(OptionType::Analytics) == Consent::Unset ||
                                StoredConsent(OptionType::PersonalisedAds) == Consent::Unset);
}

void DataPrivacyInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("options", options)("analyticsPrivacyBtn", analyticsPrivacyBtn)("confirmBtn", confirmBtn);
}

void DataPrivacyInterface::OnWake() {
    instance = this;
    isPromptDue = RequireConsent();
}

void DataPrivacyInterface::OnEnable() {
    DialogPanel::OnEnable();
    Listen(engine::TheScenes().OnLoaded, &DataPrivacyInterface::PromptGDPRConsent);
    Listen(MotherAPI::onGeoDataRetrieved, &DataPrivacyInterface::OnGeoDataRetrieved);
    for (const auto& row : options)
        Listen(row->OnChosen, [this, option = row->option](bool isGiven) { OnUserConsent(option, isGiven); });
    Listen(confirmBtn->OnClick, &DataPrivacyInterface::Confirm);
    Listen(analyticsPrivacyBtn->OnClick,
           [] { OpenURLHandler::AttemptOpenURL(Settings::current.analyticsPrivacyPage, false, true, true); });
}

void DataPrivacyInterface::PromptGDPRConsent(const std::string& scene, engine::SceneMode) {
    if (scene != App::GetScene(App::Scenes::Mother) || !std::exchange(isPromptDue, false)) return;
    awaitingCountryCode = true;
    if (Persistence::GeoData().Ready())
        OnGeoDataRetrieved(Persistence::GeoData());
    else
        MotherAPI::RequestGeoData();
}

void DataPrivacyInterface::OnGeoDataRetrieved(const GeoDataResponse& place) {
    if (std::exchange(awaitingCountryCode, false) && !place.IsUS() && RequireConsent() && !IsOpen()) Open();
}

void DataPrivacyInterface::Open() {
    DialogPanel::Open();
    for (const auto& row : options) {
        const Consent stored = StoredConsent(row->option);
        // A choice that has yet to be made shows as such to a member too: Confirm waits for it.
        const bool isForAds = row->option == OptionType::PersonalisedAds && stored != Consent::Unset;
        row->UpdateState(isForAds ? ConsentOf(PersonalisedAdsAllowed()) : stored);
    }
    personalisedAdsConsentChanged = false;
    analyticsPrivacyBtn->Object().SetActive(!Settings::current.analyticsPrivacyPage.empty());
    confirmBtn->SetInteractable(!RequireConsent());
}

void DataPrivacyInterface::OnUserConsent(OptionType option, bool isGiven) {
    DataSharingSettings record = Persistence::DataConsent();
    FieldOf(record, option) = static_cast<int>(ConsentOf(isGiven));
    Persistence::SetDataConsent(&record);
    if (option == OptionType::PersonalisedAds) personalisedAdsConsentChanged = true;
    confirmBtn->SetInteractable(!RequireConsent());
}

void DataPrivacyInterface::Confirm() {
    // The refusal that shows may be a guest's or another member's, of which this account knows nothing.
    if (StoredConsent(OptionType::PersonalisedAds) == Consent::Rejected) personalisedAdsConsentChanged = true;
    Dismiss();
}

void DataPrivacyInterface::Dismiss() {
    if (!RequireConsent()) Close();
}

void DataPrivacyInterface::Disappear() {
    if (personalisedAdsConsentChanged)
        MotherAPI::PostPrivacyOptionUpdate(StoredConsent(OptionType::PersonalisedAds) == Consent::Accepted);
    OnConsentConfirmed.Raise();
    DialogPanel::Disappear();
}

}  // namespace casino
