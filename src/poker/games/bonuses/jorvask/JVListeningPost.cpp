#include "poker/games/bonuses/jorvask/JVListeningPost.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/jorvask/JVWinIndicators.h"
#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(JVListeningPost);

void JVListeningPost::Describe(engine::Fields& fields) {
    fields("clip", JVclip)("allHeldClip", JVAllheldClip)("jorvaskBack", jvBack)("plainBack", oldBack);
}

void JVListeningPost::OnEnable() {
    ListenTo<PublicMessage::PerHandBetSet>(&JVListeningPost::OnBetSet);
    ListenTo<PublicMessage::JVEvaluationComplete>(&JVListeningPost::checkForJV);
    ListenTo<PublicMessage::GameStateBegins>(&JVListeningPost::GameStateCheck);
    ListenTo<Message::HideWinnings>(&JVListeningPost::hideCardBadges);
}

void JVListeningPost::OnBetSet(const BetInfo& bet) {
    const HandInterfaceBehaviour& view = DealingSystem::instance->GetHand(bet.iHand).GetInterface();
    for (int slot = 0; slot < cardsInHand; ++slot)
        view.GetCardSprite(slot).SetBack(bet.iBet == jorvaskBet ? jvBack : oldBack);
}

void JVListeningPost::GameStateCheck(const GameState& state) {
    if (state.GetState() == GameStateType::Drawing) hideCardBadges();
    if (state.GetState() != GameStateType::Dealing) return;
    JVManSilent = false;
    jvSoundTime.reset();
}

void JVListeningPost::hideCardBadges() {
    for (const auto& hand : DealingSystem::instance->Hands)
        if (auto* marks = hand->Get<JVWinIndicators>()) marks->Hide();
}

// Only a hand with the Jorvask bet is tested against the rows that give such a result.
void JVListeningPost::checkForJV(const JVInfo& info) {
    const Hand& hand = DealingSystem::instance->GetHand(info.iHandIndex);
    if (!IsJorvask(hand.GetResult())) return;
    if (auto* marks = hand.Get<JVWinIndicators>()) marks->Show(info.JVCard1, info.JVCard2);
    if (const auto& guides = HandGuidesInterfaceBehaviour::instance)
        guides->Flash(NaturalOf(hand.GetResult()));
    jvSoundTime = engine::TheWorld().Now();
    AnnounceJV(info.iHandIndex);
}

void JVListeningPost::AnnounceJV(int) {
    if (!JVManSilent) AudioManagerBehaviour::instance->PlayClip(JVclip);
}

double JVListeningPost::SecondsSinceJV() const {
    return jvSoundTime ? engine::TheWorld().Now() - *jvSoundTime : std::numeric_limits<double>::infinity();
}

}  // namespace casino::poker
