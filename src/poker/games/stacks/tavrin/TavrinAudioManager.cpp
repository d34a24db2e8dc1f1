#include "poker/games/stacks/tavrin/TavrinAudioManager.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/ResultClips.h"
#include "poker/games/stacks/tavrin/TavrinVerticalPayTable.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinAudioManager);

namespace {

std::string KindOfWin(HandResultType result) {
    using enum HandResultType;
    if (result == FiveDeuces) return "five-deuces";
    if (result == FourW || result == FourTwoPlusAce) return "four-deuces";
    if (result == sixesOrBetter) return "sixes";
    return std::to_string(ResultGrade(result));
}

}  // namespace

void TavrinAudioManager::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("winSounds", winSounds)("multiplierSound", multiplierSound);
    fields("multiplierFiveSound", multiplierFiveSound);
}

void TavrinAudioManager::OnEnable() {
    AudioManagerBehaviour::OnEnable();
    Listen(On<PublicMessage::DealEvaluationsBegin>(),
           [this](auto) { playingResult = HandResultType::Nothing; });
}

void TavrinAudioManager::PlayEvalWinSound(HandResultType result) {
    if (result == HandResultType::Nothing) {
        if (BettingSystem::instance->EveryHandHasBonus()) PlayEvalNoWinSound();
        return;
    }
    const HandResultType worth = result == HandResultType::FiveDeuces ? HandResultType::RoyalFlush : result;
    if (GameStateManagerBehaviour::IsFastestSpeed() && playingResult < worth) return;
    playingResult = worth;
    PlayOn(winVoice, winSounds + KindOfWin(result));
}

}  // namespace casino::poker
