#include "poker/features/reels/SpinDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/LineAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinDealingSystem);

namespace {

bool IsTurboOn() { return GameStateManagerBehaviour::IsTurboSpeed(); }

}  // namespace

void SpinDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("grids", grids)("soundsEachStop", soundsEachStop);
    fields("openSound", openSound)("closeSound", closeSound);
}

std::span<const engine::Ref<SpinReelSpindleController>> SpinDealingSystem::GridsInPlay() const {
    return std::span(grids).first(BettingSystem::instance->GetHandsBet());
}

int SpinDealingSystem::CountSpinning() const {
    int count = 0;
    for (const auto& grid : grids) count += grid->CountSpinning();
    return count;
}

void SpinDealingSystem::BeginDealing() {
    DealingSystem::BeginDealing();
    for (const auto& grid : GridsInPlay()) grid->SpinDeal(IsTurboOn());
    PlayCoverSound(closeSound);
    reelsHeard = cardsInHand;
    if (CountSpinning() > 0) LineAudioManager::PlayDealSpinReelSound();
}

void SpinDealingSystem::BeginDrawing() {
    DealingSystem::BeginDrawing();
    if (GetHand(0).AreAllCardsHeld()) return;
    for (const auto& grid : GridsInPlay()) grid->SpinDraw(IsTurboOn());
    PlayCoverSound(openSound);
    reelsHeard = std::max(CountSpinning(), 1);
    if (CountSpinning() > 0) LineAudioManager::PlayDrawSpinReelSound();
}

void SpinDealingSystem::OnFrame() {
    const int spinning = CountSpinning();
    if (std::exchange(reelsHeard, spinning) <= spinning) return;
    if (spinning == 0) LineAudioManager::StopLoopingSound();
    if (spinning == 0 || soundsEachStop) LineAudioManager::PlayReelStopSound();
}

void SpinDealingSystem::StopReels() const {
    for (const auto& grid : grids) grid->SpinStop();
}

void SpinDealingSystem::FinishDealingInstantly() {
    if (IsDealing()) StopReels();
}

void SpinDealingSystem::FinishDrawingInstantly() {
    if (IsDrawing()) StopReels();
}

void SpinDealingSystem::PlayCoverSound(const std::string& clip) const {
    if (AudioManagerBehaviour::instance) AudioManagerBehaviour::instance->PlayClip(clip);
}

void SpinDealingSystem::ShowOtherHands(int iCard, const Card& card) {
    DealingSystem::ShowOtherHands(iCard, card);
    for (const auto& grid : GridsInPlay()) grid->ShowHold(iCard, card, IsTurboOn());
    PlayCoverSound(openSound);
}

void SpinDealingSystem::HideOtherHands(int iCard) {
    DealingSystem::HideOtherHands(iCard);
    for (const auto& grid : GridsInPlay()) grid->ShowRelease(iCard, IsTurboOn());
    PlayCoverSound(closeSound);
}

void SpinDealingSystem::HideAllCards() {
    DealingSystem::HideAllCards();
    for (const auto& grid : grids) grid->ShowBacks();
}

void SpinDealingSystem::RoyalFlushDealt(HandResultType HandResult) {
    for (const auto& grid : GridsInPlay())
        for (int column = 0; column < cardsInHand; ++column)
            grid->ShowHold(column, *GetHand(0).GetCard(column), true);
    DealingSystem::RoyalFlushDealt(HandResult);
}

void SpinDealingSystem::OnPaytableSet(const Paytable& paytable) {
    DealingSystem::OnPaytableSet(paytable);
    HideAllCards();
    Send<Message::HideWinnings>();
}

}  // namespace casino::poker
