#include "poker/games/bonuses/yarrowen/YarrowenAudioManagerBehaviour.h"

#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenAudioManagerBehaviour);

YarrowenAudioManagerBehaviour::YarrowenAudioManagerBehaviour() {
    winClipName = "yarrowen-win-";
    looseClip = MissSound;
}

int YarrowenAudioManagerBehaviour::GetClipIndex(HandResultType result, GameType type) const {
    using enum HandResultType;
    // clang-format off
    static constexpr HandResultType doubleBonus[]{
        RoyalFlush, StraightFlush, FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK,
        FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter, QB};
    static constexpr HandResultType withKickers[]{
        RoyalFlush, StraightFlush, FourOfAKind_AceKicker, FourOfAKind_234Kicker,
        FourOfAKind_Aces, FourOfAKind_234, FourOfAKind_5ThruK,
        FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, JacksOrBetter, QB};
    static constexpr HandResultType deuces[]{
        RoyalFlush_NoWild, FourW, RoyalFlush_Wild, FiveK, StraightFlush, FourOfAKind,
        FullHouse, Flush, Straight, ThreeOfAKind, TwoPair, QB};
    // clang-format on
    if (type == GameType::Deuces) return IndexIn(deuces, result);
    return type == GameType::DoubleBonus ? IndexIn(doubleBonus, result) : IndexIn(withKickers, result);
}

}  // namespace casino::poker
