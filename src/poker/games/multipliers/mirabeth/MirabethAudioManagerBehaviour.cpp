#include "poker/games/multipliers/mirabeth/MirabethAudioManagerBehaviour.h"

#include "foundation/Instance.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(MirabethAudioManagerBehaviour);

MirabethAudioManagerBehaviour::MirabethAudioManagerBehaviour() {
    useEvalWinSounds = true;
    winClipName = "mirabeth-win-";
    winClipCount = 13;
}

void MirabethAudioManagerBehaviour::OnEnable() {
    ResultSounds::OnEnable();
    ListenTo<PublicMessage::DealEvaluationsBegin>(&MirabethAudioManagerBehaviour::ResetMultiplierSounds);
    ListenTo<Message::DrawBegins>(&MirabethAudioManagerBehaviour::OnDrawBegins);
}

void MirabethAudioManagerBehaviour::OnDrawBegins() {
    ResetMultiplierSounds();
    if (GameStateManagerBehaviour::IsFastestSpeed()) PlayClip("mirabeth-fast-draw", 0.25f);
}

bool MirabethAudioManagerBehaviour::PlayHighestMultiplier(int multiplier) {
    auto* sounds = Instance<MirabethAudioManagerBehaviour>();
    if (!sounds || multiplier <= sounds->lastMultiplier) return false;
    sounds->lastMultiplier = multiplier;
    sounds->PlayOn(sounds->multiplierVoice, "mirabeth-times-" + std::to_string(multiplier));
    return true;
}

int MirabethAudioManagerBehaviour::GetClipIndex(HandResultType result, GameType type) const {
    using enum HandResultType;
    // The best rows of a game type take the first clips, and its commonest ones the last.
    const auto among = [&](std::initializer_list<HandResultType> best,
                           std::initializer_list<HandResultType> common) {
        const int index = IndexIn(common, result);
        return index >= 0 ? winClipCount - static_cast<int>(common.size()) + index : IndexIn(best, result);
    };
    const auto natural = {FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter};
    const auto wild = {FourOfAKind, FullHouse, Flush, Straight, ThreeOfAKind};
    switch (type) {
        case GameType::Jacks:
        case GameType::BonusDeluxe:
            return among({RoyalFlush, StraightFlush, FourOfAKind}, natural);
        case GameType::Bonus:
        case GameType::DoubleBonus:
            return among({RoyalFlush, StraightFlush, FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK},
                         natural);
        case GameType::DoubleDoubleBonus:
            return among({RoyalFlush, StraightFlush, FourOfAKind_AceKicker, FourOfAKind_234Kicker,
                          FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK},
                         natural);
        case GameType::Deuces:
            return among({RoyalFlush_NoWild, FourW, RoyalFlush_Wild, FiveK, StraightFlush}, wild);
        case GameType::DeucesWildBonus:
            return among({RoyalFlush_NoWild, FourTwoPlusAce, RoyalFlush_Wild, FiveOfAKind_6ThruK,
                          StraightFlush, FourW, FiveOfAKind_Aces, FiveOfAKind_3Thru5},
                         wild);
        default:
            return -1;
    }
}

}  // namespace casino::poker
