#include "poker/games/bonuses/jorvask100/JV100GameStateController.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/bonuses/jorvask100/JV100ListeningPost.h"

namespace casino::poker {

REGISTER_COMPONENT(JV100GameStateController);

bool JV100GameStateController::InterceptGameState(GameStateType NextState) {
    if (NextState == GameStateType::Drawing) return AnnounceAllHeld() && ContinueAfter(0.1);
    if (NextState != GameStateType::CollectWinnings || !GameStateManagerBehaviour::IsTurboSpeed())
        return false;
    const auto& post = Need<JV100ListeningPost>();
    if (!post.AnyJVHands() || post.IsJVManSilent()) return false;
    AudioManagerBehaviour::instance->PlayClip(post.JVclip);
    return ContinueAfter(2.3);
}

}  // namespace casino::poker
