#include "poker/games/multipliers/brenthos/BrenthosAudio.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/Instance.h"

namespace casino::poker {

REGISTER_COMPONENT(BrenthosAudio);

BrenthosAudio& BrenthosAudio::Instance() { return *casino::Instance<BrenthosAudio>(); }

void BrenthosAudio::Describe(engine::Fields& fields) {
    ResultSounds::Describe(fields);
    fields("multiAppear", multiAppear)("multiMove", multiMove)("multiLeave", multiLeave)("multiWin",
                                                                                         multiWin);
}

void BrenthosAudio::OnStart() {
    ResultSounds::OnStart();
    Preload({multiAppear, multiMove, multiLeave, multiWin});
}

double BrenthosAudio::GetMultiWinLength() const { return engine::TheSounds().Load(multiWin)->Length(); }

void BrenthosAudio::PlayEvalWinSound(HandResultType result) {
    if (result == HandResultType::Nothing) return PlayEvalNoWinSound();
    PlayWinSoundFromResult(result);
}

int BrenthosAudio::GetClipIndex(HandResultType result, GameType) const {
    using enum HandResultType;
    // clang-format off
    switch (result) {
        case RoyalFlush: return 0;
        case StraightFlush: return 1;
        case FourW: case FourOfAKind_AceKicker: return 2;
        case FiveK: case FourOfAKind_234Kicker: case FiveDeuces: return 3;
        case FourOfAKind_Aces: return 4;
        case FourTwoPlusAce: case FourOfAKind_5ThruK: case FourOfAKind: return 6;
        case FullHouse: return 8;
        case Flush: return 9;
        case Straight: return 10;
        case FiveOfAKind_Aces: case ThreeOfAKind: return 11;
        case TwoPair: return 12;
        case JacksOrBetter: return 13;
        default: return 5;
    }
    // clang-format on
}

}  // namespace casino::poker
