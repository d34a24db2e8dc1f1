#include "poker/games/bonuses/blackjack/BJ_Bonus.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BJ_Bonus);

void BJ_Bonus::OnWake() {
    BonusManager::OnWake();
    instance = this;
}

void BJ_Bonus::Describe(engine::Fields& fields) {
    fields("topIndicator", topIndicator)("largeBadge", largeBadge);
}

void BJ_Bonus::OnEnable() {
    BonusManager::OnEnable();
    Listen(On<Message::HideAllHeldIndicators>(), [this](float) { ShowBugIndicator(false); });
}

void BJ_Bonus::ShowTopIndicator(bool show) {
    hiding.Stop();
    if (!show) {
        hiding = Start(HideBlackJackIndicator());
        return;
    }
    // The holds of a dealt top award are not the player's to change.
    DealingSystem::instance->tapLocks.TakeWhile(*this, MimicTopAward());
    topIndicator->alpha = 0;
    topIndicator->SetActive(true);
    engine::FadeTo(*topIndicator, 1, 1);
}

engine::Routine BJ_Bonus::MimicTopAward() {
    AudioManagerBehaviour::PlayRoyalFlushSound();
    Hand& hand = DealingSystem::instance->GetHand(0);
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (Card& card = *hand.GetCard(slot); hand.GetInterface().ToggleHold(slot, card)) card.Hold();
    PlayScreenInterfaceBehaviour::instance->DisableAllControls();
    co_await engine::Seconds(3);
    Send<Message::ReallyDraw>();
    PlayScreenInterfaceBehaviour::instance->RestoreAllControls();
}

engine::Routine BJ_Bonus::HideBlackJackIndicator() {
    co_await engine::Seconds(1);
    co_await engine::FadeTo(*topIndicator, 0, 1);
    topIndicator->SetActive(false);
}

bool BJ_Bonus::AllBonusHands() {
    return std::ranges::all_of(DealingSystem::instance->Hands,
                               [](const auto& hand) { return IsBlackJack(hand->GetResult()); });
}

void BJ_Bonus::ShowBugIndicator(bool show) {
    if (show && !AllBonusHands()) return;
    if (show) Send<PublicMessage::RemoveBJBugs>();
    largeBadge->SetActive(show);
}

}  // namespace casino::poker
