// The pace of adverts and of the prompt for a review, as the operator sets it remotely. What the operator
// leaves out stays as it was when the app started.
#pragma once

#include "engine/core/Component.h"
#include "services/adverts/AdConfig.h"

namespace casino {

class FirebaseConfig : public engine::Component {
public:
    struct ReviewConfig {
        bool promptEnabled = false;
        int promptFrequency = 0;

        void Describe(RecordFields& fields) {
            fields("promptEnabled", promptEnabled)("promptFrequency", promptFrequency);
        }
    };

    static inline engine::Ref<FirebaseConfig> instance;
    static inline engine::Event<const AdConfig&> OnAdConfigFetched;

    // Asks at most twice a day. Values that a developer has set stay until the next answer.
    static void FetchConfig();

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    // Each holds a record as JSON text.
    struct Values {
        std::string ads = "{}", review = "{}";

        void Describe(RecordFields& fields) { fields("AdConfig", ads)("ReviewConfig", review); }
    };

    void OnFirebaseInitialized();
    void OnUserLoggedOut();
    void Fetch();
    void Apply() const;

    bool firebaseInitialized = false, isFetching = false;
    AdConfig defaultAds;
    ReviewConfig defaultReview;
    std::optional<Values> fetched;
    double expiry = 0;
};

}  // namespace casino
