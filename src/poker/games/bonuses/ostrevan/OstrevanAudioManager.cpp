#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"

#include "poker/features/bonus/BonusManager.h"
#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanAudioManager);

void OstrevanAudioManager::OnStart() {
    ResultSounds::OnStart();
    Preload(categorySounds);
}

const OstrevanAudioManager::Categories& OstrevanAudioManager::GetCategories() const {
    using enum HandResultType;
    static const Categories categories{{RoyalFlush, RoyalFlush_NoWild, FourTwoPlusAce},
                                       {FiveK, FiveOfAKind_3Thru5, FiveOfAKind_6ThruK},
                                       {FourW, FourOfAKind_AceKicker},
                                       {FiveDeuces},
                                       {RoyalFlush_Wild, StraightFlush, FourOfAKind_Aces},
                                       {FourOfAKind_234Kicker},
                                       {FourOfAKind_5ThruK},
                                       {FourOfAKind_234, FourOfAKind},
                                       {FullHouse},
                                       {Flush},
                                       {Straight},
                                       {FiveOfAKind_Aces, ThreeOfAKind},
                                       {TwoPair},
                                       {JacksOrBetter}};
    return categories;
}

void OstrevanAudioManager::PlayWinSoundFromResult(HandResultType result) {
    if (result == HandResultType::Nothing) return PlayOn(winSource, loserSound);
    if (const int category = IndexIn(GetCategories(), result); category >= 0)
        PlayOn(winSource, categorySounds.at(category));
}

bool OstrevanAudioManager::IsBonusDealt() const {
    return BonusManager::instance && BonusManager::instance->IsDealBonus();
}

}  // namespace casino::poker
