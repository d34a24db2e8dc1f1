#include "poker/games/pastrel/pastrel/PSLEventListener.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "poker/games/pastrel/pastrel/PSLHandBettingSystem.h"
#include "poker/games/pastrel/pastrel/PSLNoSplitHandInterface.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLEventListener);

void PSLEventListener::Describe(engine::Fields& fields) {
    fields("background", backgroundAnimation)("bonusCard", bonusCardAnimation)("flyingX", multiplyAnimated);
    fields("multiplyStatic", multiplyStatic)("multiplyWon", multiplyWon)("multiplyNumber", multiplyNumber);
    fields("centerMessage", centerMessage)("wordmark", wordmark)("betMaxMessage", BetMaxMessage);
    fields("showsCredits", showXCreditsInsteadOfBetMax);
}

void PSLEventListener::OnEnable() {
    ListenTo<PublicMessage::PSLTriggerMultiplier>(&PSLEventListener::OnTriggerMultiplier);
    ListenTo<PublicMessage::PSLSetMultiplier>(&PSLEventListener::OnSetMultiplier);
    ListenTo<PublicMessage::SelectWinIndicator>(&PSLEventListener::SelectWinIndicator);
    ListenTo<Message::UpdateBetPreviews>(&PSLEventListener::OnUpdateBetPreviews);
    ListenTo<Message::ZeroDealWinnings>(&PSLEventListener::OnZeroDealWinnings);
    ListenTo<Message::OnPaytableSet>(&PSLEventListener::OnPaytableSet);
    Listen(CreditsInPlay::OnClearLastRound, &PSLEventListener::OnPaytableSet);
    ListenTo<Message::ResetAnyBetButtonPressed>(&PSLEventListener::ResetMultiplier);
}

int PSLEventListener::MultiplyBet() { return PSLHandBettingSystem::Current().GetMultiplyBet(); }

void PSLEventListener::OnTriggerMultiplier(const PSLCardMultiply& bonus) {
    const CardPicture& slot = DealingSystem::instance->GetHand(0).GetInterface().GetCardSprite(bonus.card);
    engine::SceneObject& card = bonusCardAnimation->Object().Copy();
    card.name = "BonusCard";
    card.SetActive(true);
    card.Need<PSLBonusCardAnimationController>().ChooseMultiply(bonus.multiply, slot.Object(),
                                                                *multiplyStatic);
}

void PSLEventListener::OnSetMultiplier(int total) {
    multiplier = total;
    DealingSystem::instance->SetHandMultiplier(total);
    AnimateBonusMultiply(total);
    Send<PublicMessage::PSLSetTotalMultiplier>(total);
}

void PSLEventListener::AnimateBonusMultiply(int shown) {
    multiplyStatic->SetActive(shown == 1);
    multiplyWon->SetActive(shown > 1);
    if (shown == 1) return;
    ShowMultiplier(*multiplyNumber, shown);
    DimWonMultiplier(false);
    multiplyWon->Need<engine::Animator>().Play("Land");
}

void PSLEventListener::DimWonMultiplier(bool isSpent) const {
    for (const char* light : {"Glow", "Sparks"}) multiplyWon->Need(light).SetActive(!isSpent);
    multiplyWon->alpha = isSpent ? 0.5f : 1;
}

void PSLEventListener::ShowPaid() const {
    backgroundAnimation->PlayAnim(Background::Paid);
    DimWonMultiplier(true);
}

void PSLEventListener::SpawnFlyingX() {
    PSLAudioManager::PlayMultiplyXHitClip();
    multiplyAnimated->SetActive(true);
    multiplyAnimated->Need<engine::Animator>().Play("Fly");
}

void PSLEventListener::OnUpdateBetPreviews() {
    ShowMultiplyBet();
    AnimateBonusMultiply(1);
    SetMessage(BettingSystem::instance->IsMaxBet() ? "" : Prompt());
}

void PSLEventListener::OnZeroDealWinnings() {
    ShowMultiplyBet();
    AnimateBonusMultiply(1);
    SetMessage("");
}

void PSLEventListener::OnPaytableSet() {
    OnZeroDealWinnings();
    OnUpdateBetPreviews();
}

void PSLEventListener::ResetMultiplier() {
    if (std::exchange(multiplier, 1) > 1) ShowPaid();
    SetMessage(MultiplyBet() > 0 ? "" : Prompt());
}

void PSLEventListener::ShowMultiplyBet() const {
    backgroundAnimation->PlayAnim(MultiplyBet() > 0 ? Background::Bonus : Background::Static);
}

std::string PSLEventListener::Prompt() const {
    if (!showXCreditsInsteadOfBetMax) return BetMaxMessage;
    return fmt::format("Play {} Credits", BettingSystem::instance->GetMaximumTotalBet());
}

void PSLEventListener::SetMessage(std::string_view text) const {
    if (centerMessage) centerMessage->SetText(text);
    if (wordmark) wordmark->SetActive(text.empty());
}

void PSLEventListener::SelectWinIndicator(const HandResultInfo& info) {
    if (auto* view = DealingSystem::instance->GetHand(info.HandIndex).Get<PSLNoSplitHandInterface>())
        view->SetHandIndicatorColor(info.Result);
}

}  // namespace casino::poker
