// Hears what happens in the app and has it logged for analytics. It cannot listen to the modules that build
// on `services`, so they call it.
#pragma once

#include "engine/core/Component.h"
#include "foundation/catalogue/GameFamily.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class FirebaseListener : public engine::Component {
public:
    static void SetActiveScene(const std::string& scene);
    static void OnGameHandFinished();
    static void OnUserFeedbackSubmitted(int stars);
    static void OnBannerClicked(UserAccessLevel level);
    static void OnPaytableChanged(GameFamily family);

protected:
    void OnEnable() override;

private:
    // Called for a guest's record and a sign-out as well.
    void OnUserChanged();
    static void OnSceneRequested(const std::string& scene);

    int loggedMember = 0;  // whose sign-in was logged last
};

}  // namespace casino
