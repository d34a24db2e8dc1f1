#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotAudioManager);

const OstrevanAudioManager::Categories& OstrevanJackpotAudioManager::GetCategories() const {
    using enum HandResultType;
    static const Categories categories{{RoyalFlush, RoyalFlush_NoWild},
                                       {FiveOfAKind_Aces, FiveK},
                                       {FourTwoPlusAce, FourW, RoyalFlush_Wild, FiveOfAKind_3Thru5,
                                        FiveOfAKind_6ThruK, FourOfAKind_AceKicker},
                                       {FiveDeuces},
                                       {StraightFlush},
                                       {FourOfAKind_234Kicker},
                                       {FourOfAKind_5ThruK},
                                       {FourOfAKind_Aces, FourOfAKind_234, FourOfAKind},
                                       {FullHouse},
                                       {Flush},
                                       {Straight},
                                       {ThreeOfAKind},
                                       {TwoPair},
                                       {JacksOrBetter}};
    return categories;
}

void OstrevanJackpotAudioManager::PlayOnWheel(std::string_view clip, bool loops) {
    wheelSpinSource = engine::TheSounds().Play(clip, {.loop = loops, .replaces = wheelSpinSource});
}

void OstrevanJackpotAudioManager::PlayWheelPending() {
    pending.Stop();
    pending = Start(LoopPending());
}

engine::Routine OstrevanJackpotAudioManager::LoopPending() {
    PlayOnWheel("jackpots-pending-intro");
    co_await engine::Seconds(0.5);
    PlayBonusAnnouncement();
    while (engine::TheSounds().IsPlaying(wheelSpinSource)) co_await engine::NextFrame();
    PlayOnWheel("jackpots-pending", true);
}

void OstrevanJackpotAudioManager::PlayWheelSpin() {
    pending.Stop();
    PlayOnWheel("jackpots-spin");
}

void OstrevanJackpotAudioManager::StopAllInternal() {
    OstrevanAudioManager::StopAllInternal();
    pending.Stop();
    engine::TheSounds().Stop(wheelSpinSource);
}

}  // namespace casino::poker
