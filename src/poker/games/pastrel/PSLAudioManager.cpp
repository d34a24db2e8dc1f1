#include "poker/games/pastrel/PSLAudioManager.h"

#include "engine/core/Fields.h"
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

// Only plain Deuces Wild has the clips of a wild game; its bonus version borrows from the others.
int PSLAudioManager::GetClipIndex(HandResultType result, GameType type) const {
    using enum HandResultType;
    if (type == GameType::Deuces) return ResultSounds::GetClipIndex(result, type);
    const HandResultType soundsLike = result == FourW              ? FourOfAKind_AceKicker
                                      : result == FourTwoPlusAce   ? FourOfAKind_5ThruK
                                      : result == FiveOfAKind_Aces ? ThreeOfAKind
                                                                   : result;
    return ResultSounds::GetClipIndex(soundsLike, type);
}

}  // namespace casino::poker
