#include "poker/features/sounds/ResultSoundDealer.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

REGISTER_COMPONENT(ResultSoundDealer);

void ResultSoundDealer::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("announcesHeldWin", announcesHeldWin);
}

void ResultSoundDealer::OnEnable() {
    DealingSystem::OnEnable();
    Listen(GameStateController::instance->OnChange, &ResultSoundDealer::OnStateChange);
}

VelloranAudioManager& ResultSoundDealer::Sounds() { return *Instance<VelloranAudioManager>(); }

void ResultSoundDealer::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (iHandIndex >= GetHandsBet()) return;
    if (Result == HandResultType::Nothing)
        Sounds().PlayLoseSound();
    else
        Sounds().PlayWinSoundFromResult(Result);
}

void ResultSoundDealer::OnStateChange(GameStateType next) {
    const Hand& hand = GetHand(0);
    if (announcesHeldWin && next == GameStateType::Drawing && hand.AreAllCardsHeld() &&
        hand.GetResult() != HandResultType::Nothing)
        GameStateController::instance->LockWhile(*this, WaitForDealtWinnerSound());
}

engine::Routine ResultSoundDealer::WaitForDealtWinnerSound() {
    Sounds().PlayDealtWinner();
    while (Sounds().isPlayingWinSound()) co_await engine::NextFrame();
}

}  // namespace casino::poker
