#include "services/club/RewardInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/ForeignText.h"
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
    engine::ForeignText::Show(*rewardText, reward);
    engine::ForeignText::Show(*reasonText, reason);
    sharedPicture = pictureAddress;
    engine::TheSounds().Play("level-up");
    Open();
}

}  // namespace casino
