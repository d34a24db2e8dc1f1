// The pace of adverts and of the prompt for a review, as the operator sets it from afar. What the operator
// leaves out stays as the app began with it.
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

    // Asks at most twice a day. Until then, what a developer has set in place of the values stays.
    static void FetchConfig();

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    // Each is the text of a record.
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
