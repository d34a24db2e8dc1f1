#include "poker/games/bonuses/jorvask100/JV100DealingSystem.h"

#include "engine/Engine.h"
#include "engine/sound/SoundMixer.h"
#include "poker/games/bonuses/jorvask/JVListeningPost.h"

namespace casino::poker {

REGISTER_COMPONENT(JV100DealingSystem);

bool JV100DealingSystem::IsJV(HandResultType result) {
    return result == HandResultType::FourOfAKind_234JV || result == HandResultType::FourOfAKind_5ThruKJV;
}

void JV100DealingSystem::OnEnable() {
    KM100_DealingSystem::OnEnable();
    ListenTo<PublicMessage::FinalEvaluationReceived>(&JV100DealingSystem::onEvalReceived);
}

void JV100DealingSystem::OnStart() {
    KM100_DealingSystem::OnStart();
    JVManDelay = engine::TheSounds().Load(JVListeningPost::instance->JVclip)->Length();
}

void JV100DealingSystem::onEvalReceived(HandResultType result) {
    if (IsJV(result) && !IsInstant()) LockWhile(*this, DelayMoveToNextHand());
}

engine::Routine JV100DealingSystem::DelayMoveToNextHand() { co_await engine::Seconds(JVManDelay); }

}  // namespace casino::poker
