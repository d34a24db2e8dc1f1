#include "poker/framework/sound/LineAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(LineAudioManager);

void LineAudioManager::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("lines", SelectLineSound)("betsPerLine", BetPerLineSound)("categories", CategorySound);
    fields("dealSpin", DealSpinReelSound)("drawSpin", DrawSpinReelSound)("reelStop", ReelStopSound);
}

void LineAudioManager::OnDisable() {
    AudioManagerBehaviour::OnDisable();
    engine::TheSounds().Stop(loopVoice);
}

void LineAudioManager::PlaySelectLineSound(int iLine) {
    if (auto* sounds = Instance<LineAudioManager>()) sounds->PlayEntry(sounds->SelectLineSound, iLine - 1);
}

void LineAudioManager::PlayBetPerLineSound(int iBet) {
    if (auto* sounds = Instance<LineAudioManager>()) sounds->PlayEntry(sounds->BetPerLineSound, iBet - 1);
}

void LineAudioManager::PlayReelStopSound() {
    if (auto* sounds = Instance<LineAudioManager>()) sounds->PlayClip(sounds->ReelStopSound);
}

void LineAudioManager::Loop(std::string LineAudioManager::*clip) {
    auto* sounds = Instance<LineAudioManager>();
    if (sounds && !(sounds->*clip).empty())
        sounds->loopVoice =
            engine::TheSounds().Play(sounds->*clip, {.loop = true, .replaces = sounds->loopVoice});
}

void LineAudioManager::StopLoopingSound() {
    if (auto* sounds = Instance<LineAudioManager>()) engine::TheSounds().Stop(sounds->loopVoice);
}

void LineAudioManager::PlayWinSoundFromResult(HandResultType result) {
    const GameType type = GameStateManagerBehaviour::GetActivePaytable()->GetGameType();
    if (auto* sounds = Instance<LineAudioManager>())
        sounds->PlayEntry(sounds->CategorySound, WinClipOf(result, type));
}

}  // namespace casino::poker
