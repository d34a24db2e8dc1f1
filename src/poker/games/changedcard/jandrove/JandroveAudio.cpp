#include "poker/games/changedcard/jandrove/JandroveAudio.h"

#include "foundation/Instance.h"
#include "poker/framework/views/ResultClips.h"

namespace casino::poker {

REGISTER_COMPONENT(JandroveAudio);

void JandroveAudio::OnStart() {
    ResultSounds::OnStart();
    Preload(flipClips);
    Preload(sideCatClips);
    Preload({unflipClip});
}

void JandroveAudio::PlayFlipFromTargetEval(HandResultType result) {
    const int grade = ResultGrade(result);
    const int clip = grade <= ResultGrade(HandResultType::ThreeOfAKind) ? 0
                     : grade <= ResultGrade(HandResultType::FullHouse)  ? 1
                                                                        : 2;
    if (const auto* sounds = Instance<JandroveAudio>()) sounds->PlayEntry(sounds->flipClips, clip);
}

void JandroveAudio::PlayUnflip() {
    if (const auto* sounds = Instance<JandroveAudio>()) sounds->PlayClip(sounds->unflipClip);
}

void JandroveAudio::PlaySideCatHighlighted(int height) {
    if (const auto* sounds = Instance<JandroveAudio>()) sounds->PlayEntry(sounds->sideCatClips, height - 1);
}

int JandroveAudio::GetClipIndex(HandResultType result, GameType) const {
    using enum HandResultType;
    switch (result) {
        case FiveOfAKind_Aces:
        case FiveOfAKind_3Thru5:
        case FiveOfAKind_6ThruK:
        case FiveK:
            return 1;
        case FourTwoPlusAce:
        case FourW:
        case RoyalFlush_Wild:
        case FourOfAKind_AceKicker:
            return 2;
        case FourOfAKind_Aces:
        case FourOfAKind_234:
            return 7;
        case StraightFlush:
            return 4;
        case FourOfAKind_234Kicker:
        case RoyalFlush_NoWild:
            return 0;
        default:
            return ResultSounds::GetClipIndex(result, GameType::Jacks);
    }
}

}  // namespace casino::poker
