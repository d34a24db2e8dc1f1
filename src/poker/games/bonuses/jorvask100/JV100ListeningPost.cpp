#include "poker/games/bonuses/jorvask100/JV100ListeningPost.h"

#include "engine/core/Tween.h"
#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(JV100ListeningPost);

void JV100ListeningPost::OnEnable() {
    JVListeningPost::OnEnable();
    Listen(On<PublicMessage::AllHandsBetSet>(), [this](int bet) { OnBetSet({0, bet}); });
}

void JV100ListeningPost::GameStateCheck(const GameState& state) {
    if (state.GetState() == GameStateType::WaitingForDeal) atLeastOneJVHand = false;
    const bool keepsBadges =
        state.GetState() == GameStateType::Drawing && DealingSystem::instance->GetHand(0).AreAllCardsHeld();
    if (!keepsBadges) JVListeningPost::GameStateCheck(state);
}

void JV100ListeningPost::AnnounceJV(int hand) {
    const DealingSystem& dealer = *DealingSystem::instance;
    atLeastOneJVHand = GameStateManagerBehaviour::IsTurboSpeed();
    if (IsJVManSilent()) return;
    if (hand > 0) engine::Punch(dealer.GetHand(hand).Object(), 0.35f, 0.6f);
    if (!atLeastOneJVHand || dealer.IsDealing()) KM100_AudioManagerBehaviour::PlayUnlessJustPlayed(JVclip);
}

}  // namespace casino::poker
