#include "poker/games/bonuses/tolvane/TLVAudioManager.h"

#include <algorithm>
#include <utility>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/features/bonus/BonusManager.h"
#include "poker/framework/pays/Paytable.h"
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
    const Paytable::Rows rows = GameStateManagerBehaviour::GetActivePaytable()->GetValues();
    const auto row = std::ranges::find(rows, result, &PaytableValue::eval);
    if (row == rows.end()) return;
    PlayOn(evalWinSource, evalWinSounds.at(row - rows.begin()));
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
