#include "poker/games/bonuses/tolvane/TLVAudioManager.h"

#include "engine/Engine.h"
#include "poker/features/bonus/BonusManager.h"
#include "poker/features/pays/PlaceInPays.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(TLVAudioManager);

void TLVAudioManager::OnWake() {
    AudioManagerBehaviour::OnWake();
    instance = this;
}

void TLVAudioManager::OnStart() {
    AudioManagerBehaviour::OnStart();
    Preload(evalWinSounds);
}

void TLVAudioManager::PlayEvalWinSound(HandResultType result) {
    if (const auto place = PlaceInPays(*GameStateManagerBehaviour::GetActivePaytable(), result))
        PlayOn(evalWinSource, evalWinSounds.at(*place));
}

void TLVAudioManager::PlayAudioLoop(std::string_view loop) {
    engine::TheSounds().Stop(loopSource);
    if (!loop.empty()) loopSource = engine::TheSounds().Play(loop, {.loop = true});
}

void TLVAudioManager::StopAllInternal() {
    AudioManagerBehaviour::StopAllInternal();
    PlayAudioLoop("");
}

bool TLVAudioManager::IsBonusDealt() const { return BonusManager::instance->IsDealBonus(); }

}  // namespace casino::poker
