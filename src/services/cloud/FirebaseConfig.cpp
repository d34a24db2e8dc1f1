#include "services/cloud/FirebaseConfig.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/World.h"
#include "foundation/Settings.h"
#include "services/adverts/AdManager.h"
#include "services/cloud/FirebaseManager.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

REGISTER_COMPONENT(FirebaseConfig);

void FirebaseConfig::OnEnable() {
    Listen(FirebaseManager::OnFirebaseInitialized, &FirebaseConfig::OnFirebaseInitialized);
    Listen(UserAPI::onLogout, &FirebaseConfig::OnUserLoggedOut);
}

void FirebaseConfig::OnFirebaseInitialized() {
    defaultAds = AdManager::GetDefaultConfig();
    defaultReview = {Persistence::ForThisRun().reviewPromptEnabled,
                     Persistence::ForThisRun().reviewPromptFrequency};
    firebaseInitialized = true;
}

// A developer's testing values leave with the developer.
void FirebaseConfig::OnUserLoggedOut() {
    if (fetched) Apply();
    FetchConfig();
}

void FirebaseConfig::FetchConfig() {
    if (instance && instance->firebaseInitialized) instance->Fetch();
}

void FirebaseConfig::Fetch() {
    const std::string address = Settings::current.Locate(Settings::current.remoteConfig);
    if (address.empty() || isFetching || engine::TheWorld().Now() < expiry) return;
    isFetching = true;
    NetworkRequest::Fetch<Values>(address, [](const Fetched<Values>& answer) {
        if (!instance) return;
        instance->isFetching = false;
        if (answer.requestFailed) return;
        const double hours = Settings::current.development ? 1 : 12;
        instance->expiry = engine::TheWorld().Now() + hours * 3600;
        instance->fetched = answer.record.value_or(Values());
        FirebaseManager::LogMessage("Latest remote-config fetched and activated.");
        instance->Apply();
    });
}

void FirebaseConfig::Apply() const {
    if (AdConfig ads = defaultAds; RecordText::Read(fetched->ads, ads))
        OnAdConfigFetched.Raise(ads);
    else
        engine::log::Warning("The remote AdConfig cannot be read");

    if (ReviewConfig review = defaultReview; RecordText::Read(fetched->review, review)) {
        Persistence::ForThisRun().reviewPromptEnabled = review.promptEnabled;
        Persistence::ForThisRun().reviewPromptFrequency = review.promptFrequency;
    } else {
        engine::log::Warning("The remote ReviewConfig cannot be read");
    }
}

}  // namespace casino
