// Tells the player of points that they have earned or a product that they have redeemed, anywhere in the app.
#pragma once

#include "engine/ui/Label.h"
#include "services/club/SharingDialog.h"

namespace casino {

class RewardInterface : public SharingDialog {
public:
    static inline engine::Ref<RewardInterface> instance;

    // The picture is what the player can share.
    void Show(const std::string& reward, const std::string& reason, const std::string& pictureAddress);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::Label> rewardText, reasonText;
};

}  // namespace casino
