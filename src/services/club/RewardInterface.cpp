#include "services/club/RewardInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/sound/SoundMixer.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(RewardInterface);

void RewardInterface::Describe(engine::Fields& fields) {
    SharingDialog::Describe(fields);
    fields("rewardText", rewardText)("reasonText", reasonText);
}

void RewardInterface::OnEnable() {
    instance = this;
    SharingDialog::OnEnable();
    Listen(UserAPI::onLogout, [this] { Close(); });
}

void RewardInterface::Show(const std::string& reward, const std::string& reason,
                           const std::string& pictureAddress) {
    rewardText->SetText(engine::TextBlock::WithoutTags(reward));
    reasonText->SetText(engine::TextBlock::WithoutTags(reason));
    sharedPicture = pictureAddress;
    engine::TheSounds().Play("level-up");
    Open();
}

}  // namespace casino
