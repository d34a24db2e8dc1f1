#include "poker/games/morecards/vendrake/VendrakeAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(VendrakeAudioManager);

void VendrakeAudioManager::Describe(engine::Fields& fields) {
    ResultSounds::Describe(fields);
    fields("cards", dealCardSounds)("swap", swapClicked)("initialSwap", initialSwap);
    fields("dealCredits", dealCredits)("dealCreditsEnd", dealCreditsEnd)("coinShower", coinShower);
}

void VendrakeAudioManager::OnEnable() {
    ResultSounds::OnEnable();
    Listen(On<Message::RollUpFinished>(), [this](float) { engine::TheSounds().Stop(countVoice); });
}

int VendrakeAudioManager::GetClipIndex(HandResultType result, GameType) const {
    using enum HandResultType;
    static constexpr HandResultType clips[]{RoyalFlush, StraightFlush, FourOfAKind, FullHouse,    Flush,
                                            Straight,   ThreeOfAKind,  TwoPair,     JacksOrBetter};
    static constexpr HandResultType likeFourOfAKind[]{FourTwoPlusAce,        FourW,
                                                      FiveOfAKind_Aces,      FiveOfAKind_3Thru5,
                                                      FiveOfAKind_6ThruK,    FiveK,
                                                      FourOfAKind_234,       FourOfAKind_AceKicker,
                                                      FourOfAKind_234Kicker, FourOfAKind_Aces,
                                                      FourOfAKind_5ThruK,    FourOfAKind_2ThruT};
    if (result == RoyalFlush_NoWild) return IndexIn(clips, RoyalFlush);
    if (result == RoyalFlush_Wild) return IndexIn(clips, StraightFlush);
    return IndexIn(clips, IndexIn(likeFourOfAKind, result) >= 0 ? FourOfAKind : result);
}

void VendrakeAudioManager::PlayResult(HandResultType result, int hand) {
    if (result == HandResultType::Nothing)
        PlayLooseSound();
    else if (GetClipIndex(result, {}) >= 0)
        PlayWinSoundFromResult(result);
    else
        PlayWinSound(hand);
}

void VendrakeAudioManager::PlayDealCard(int slot) {
    const bool isSkipped = bSkipDealSoundsIfFastestSpeed || slot < cardsInHand - 1;
    if (!isSkipped || !GameStateManagerBehaviour::IsTurboSpeed()) PlayEntry(dealCardSounds, slot);
}

engine::Routine VendrakeAudioManager::PlayDealCreditsRollup() {
    while (PlayScreenInterfaceBehaviour::instance->IsRollingUp()) {
        if (!engine::TheSounds().IsPlaying(countVoice)) PlayOn(countVoice, dealCredits);
        co_await engine::NextFrame();
    }
    PlayClip(dealCreditsEnd);
}

}  // namespace casino::poker
