#include "poker/games/bonuses/jorvask/JVGameStateController.h"

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/bonuses/jorvask/JVListeningPost.h"
#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(JVGameStateController);

bool JVGameStateController::InterceptGameState(GameStateType NextState) {
    const JVListeningPost& post = *JVListeningPost::instance;
    if (NextState == GameStateType::Drawing) AnnounceAllHeld();
    const bool isSounding = !post.IsJVManSilent() && post.SecondsSinceJV() < 2;
    return NextState == GameStateType::CollectWinnings && isSounding && ContinueAfter(1);
}

bool JVGameStateController::AnnounceAllHeld() {
    const Hand& hand = DealingSystem::instance->GetHand(0);
    if (!hand.AreAllCardsHeld() || !IsJorvask(hand.GetResult())) return false;
    JVListeningPost::instance->SilenceJVMan();
    AudioManagerBehaviour::instance->PlayClip(JVListeningPost::instance->JVAllheldClip);
    return true;
}

bool JVGameStateController::ContinueAfter(double seconds) {
    After(seconds, [this] { Continue(); });
    return true;
}

}  // namespace casino::poker
