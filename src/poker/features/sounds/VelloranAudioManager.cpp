#include "poker/features/sounds/VelloranAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/features/bonus/BonusOnlyResults.h"
#include "poker/features/sounds/SharedClips.h"

namespace casino::poker {

REGISTER_COMPONENT(VelloranAudioManager);

namespace {

constexpr int lastWinGroup = 16;

int WinGroupOf(HandResultType result) {
    using enum HandResultType;
    switch (result) {
        case Velloran_RedRoyalFlush:
        case Velloran_BlackRoyalFlush:
            return 14;
        case Velloran_RedStraightFlush:
        case Velloran_BlackStraightFlush:
            return 15;
        case Velloran_RedFlush:
        case Velloran_BlackFlush:
            return lastWinGroup;
        default:
            return SharedClipOf(result);
    }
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
