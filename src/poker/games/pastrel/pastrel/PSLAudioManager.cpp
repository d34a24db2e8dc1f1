#include "poker/games/pastrel/pastrel/PSLAudioManager.h"

#include "foundation/Instance.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLAudioManager);

PSLAudioManager::PSLAudioManager() {
    winClipName = "pastrel-win-";
    BetPerHandClips = Numbered("pastrel-bet-", 1, 7);
    HandsOneClip = "pastrel-hands-one";
    HandsOtherClip = "pastrel-hands-more";
    looseClip = "pastrel-miss";
}

void PSLAudioManager::PlayOwn(std::string_view clip) {
    if (const auto* sounds = Instance<PSLAudioManager>()) sounds->PlayClip(clip);
}

}  // namespace casino::poker
