#include "poker/features/sounds/VelloranAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/features/bonus/BonusResultView.h"

namespace casino::poker {

REGISTER_COMPONENT(VelloranAudioManager);

namespace {

constexpr int lastWinGroup = 16;

int WinGroupOf(HandResultType result) {
    using enum HandResultType;
    // clang-format off
    constexpr std::pair<HandResultType, int> groups[]{
        {RoyalFlush, 0}, {StraightFlush, 1}, {FourW, 2}, {FourOfAKind_AceKicker, 2},
        {FiveK, 3}, {FourOfAKind_234Kicker, 3}, {FiveDeuces, 3}, {FourOfAKind_Aces, 4},
        {FourTwoPlusAce, 6}, {FourOfAKind_5ThruK, 6}, {FourOfAKind, 6},
        {FullHouse, 8}, {Flush, 9}, {Straight, 10}, {FiveOfAKind_Aces, 11}, {ThreeOfAKind, 11},
        {TwoPair, 12}, {JacksOrBetter, 13},
        {Velloran_RedRoyalFlush, 14}, {Velloran_BlackRoyalFlush, 14},
        {Velloran_RedStraightFlush, 15}, {Velloran_BlackStraightFlush, 15},
        {Velloran_RedFlush, 16}, {Velloran_BlackFlush, 16}};
    // clang-format on
    for (const auto& [member, group] : groups)
        if (member == result) return group;
    constexpr int anyOtherWin = 5;
    return anyOtherWin;
}

}  // namespace

void VelloranAudioManager::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("voice", voice)("betSteps", betSteps)("bonusWin", bonusWin);
}

void VelloranAudioManager::OnStart() {
    AudioManagerBehaviour::OnStart();
    categorySounds = Numbered(voice + "-win-", 0, lastWinGroup);
    if (betSteps > 0) betSounds = Numbered(voice + "-bet-", 0, betSteps - 1);
    loseSound = voice + "-lose";
    Preload(categorySounds);
    Preload(betSounds);
    Preload({loseSound});
    if (!bonusWin.empty()) Preload({bonusWin});
}

void VelloranAudioManager::StopAllInternal() {
    AudioManagerBehaviour::StopAllInternal();
    engine::TheSounds().Stop(winSource);
}

void VelloranAudioManager::PlayWinSoundFromResult(HandResultType result) {
    const bool isBonusWin = !bonusWin.empty() && IsBonusOnlyResult(result);
    PlayOn(winSource, isBonusWin ? bonusWin : categorySounds.at(WinGroupOf(result)));
}

bool VelloranAudioManager::isPlayingWinSound() const { return engine::TheSounds().IsPlaying(winSource); }

}  // namespace casino::poker
