// Tells the player of points that they have earned, anywhere in the app, and of products that they have
// redeemed, in the lobby only. Each reward stays until the player has closed it; then the next one shows.
#pragma once

#include <vector>

#include "engine/ui/Label.h"
#include "foundation/widgets/TapGuard.h"
#include "services/club/SharingDialog.h"

namespace casino {

class RewardInterface : public SharingDialog {
public:
    static inline engine::Ref<RewardInterface> instance;

    // The picture is what the player can share. The answer to a redemption comes with its number.
    void Show(const std::string& reward, const std::string& reason, const std::string& pictureAddress,
              const std::string& redemption = {});

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void Dismiss() override;
    void OnShared() override;

private:
    struct Reward {
        std::string reward, reason, picture, redemption;
    };

    void ShowFirst();
    bool HasCode() const;

    std::vector<Reward> rewards;  // while the dialog is open; the first one shows
    std::string copiedCodes;      // since the sign-in, for whoever redeems several before pasting them
    engine::Ref<engine::Label> rewardText, reasonText;
    engine::Ref<TapGuard> tapGuard;
};

}  // namespace casino
