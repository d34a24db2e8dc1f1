#include "services/club/RewardInterface.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Clipboard.h"
#include "engine/ui/ForeignText.h"
#include "webclient/UserAPI.h"
#include "webclient/club/Redemptions.h"

namespace casino {

REGISTER_COMPONENT(RewardInterface);

void RewardInterface::Describe(engine::Fields& fields) {
    SharingDialog::Describe(fields);
    fields("rewardText", rewardText)("reasonText", reasonText)("tapGuard", tapGuard);
}

void RewardInterface::OnEnable() {
    instance = this;
    SharingDialog::OnEnable();
    Listen(UserAPI::onLogout, [this] {
        Close();
        copiedCodes.clear();
    });
    Listen(OnClosed, [this] { rewards.clear(); });
}

void RewardInterface::Show(const std::string& reward, const std::string& reason,
                           const std::string& pictureAddress, const std::string& redemption) {
    // Until it is read, the club shows it again whenever it hears from the service.
    if (!redemption.empty() && std::ranges::count(rewards, redemption, &Reward::redemption)) return;
    rewards.push_back({reward, reason, pictureAddress, redemption});
    if (!IsOpen()) ShowFirst();
}

bool RewardInterface::HasCode() const {
    return !rewards[0].redemption.empty() && Redemptions::HasCode(rewards[0].redemption);
}

void RewardInterface::ShowFirst() {
    engine::ForeignText::Show(*rewardText, rewards[0].reward);
    const char* advice = HasCode() ? "\nShown only once. Closing copies it: paste it somewhere safe." : "";
    engine::ForeignText::Show(*reasonText, rewards[0].reason + advice);
    sharedPicture = rewards[0].picture;
    engine::TheSounds().Play("level-up");
    Open();
}

void RewardInterface::Dismiss() {
    if (tapGuard->Object().blocksTouches) return;  // Escape was meant for what was there before
    if (HasCode()) {
        copiedCodes += (copiedCodes.empty() ? "" : "\n") + rewards[0].reason;
        engine::SetClipboardText(copiedCodes);
    }
    Redemptions::Forget(rewards[0].redemption);
    const std::vector<Reward> next(rewards.begin() + 1, rewards.end());
    SharingDialog::Dismiss();
    rewards = next;
    if (!rewards.empty()) ShowFirst();
}

// Only the picture has been shared. A code that the player has paid for stands nowhere else.
void RewardInterface::OnShared() {
    if (rewards[0].redemption.empty()) Dismiss();
}

}  // namespace casino
