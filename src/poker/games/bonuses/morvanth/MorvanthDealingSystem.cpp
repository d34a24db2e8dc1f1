#include "poker/games/bonuses/morvanth/MorvanthDealingSystem.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "poker/features/multipliers/MultiplierBadge.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/morvanth/MorvanthRules.h"
#include "poker/games/bonuses/morvanth/MorvanthSounds.h"

namespace casino::poker {

REGISTER_COMPONENT(MorvanthDealingSystem);

void MorvanthDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("layouts", layouts)("bonusScreen", bonusScreen)("transformers", transformers);
    fields("banner", banner)("lookUp", lookUp)("handCounts", handCounts)("topScreenWin", topScreenWin);
}

void MorvanthDealingSystem::OnStart() {
    DealingSystem::OnStart();
    Listen(GameStateController::instance->OnChange, &MorvanthDealingSystem::OnStateChange);
    for (const auto& layout : layouts)
        Listen(layout->OnResult, [this](ExtraHand&) {
            if (bonusScreen->IsDown()) SetTopScreenWinLabel();
        });
}

void MorvanthDealingSystem::OnDealEnded(bool isTopAward) {
    const HandResultType dealt = GetHand(0).GetResult();
    if (dealt != HandResultType::Nothing && BettingSystem::instance->EveryHandHasBonus()) {
        SetBonusRound(dealt);
        lookUp->SetActive(!isTopAward);
        showsResultsLater = isTopAward;
    }
    DealingSystem::OnDealEnded(isTopAward);
    if (isTopAward && bonusHands) ResultSounds::PlayAllHeld();
}

void MorvanthDealingSystem::SetBonusRound(HandResultType dealt) {
    const MorvanthAward award = GetBonusHandsNumber(GameStateManagerBehaviour::GetActivePaytable()->family,
                                                    dealt, static_cast<int>(Hands.size()));
    bonusHands = *std::ranges::find(layouts, award.hands, [](const auto& layout) { return layout->Size(); });
    bonusHands->PutInPlay(award.hands, GetHand(0).GetStake());
    bonusHands->CopyMainHand();
    int place = 0;
    for (const int multiplier : award.DrawMultipliers()) {
        ExtraHand& hand = bonusHands->At(place++);
        hand.SetHandMultiplier(multiplier);
        hand.Object().Need("Badge").Need<MultiplierBadge>().Show(multiplier);
    }
    for (const auto& label : handCounts) label->SetText(fmt::format("{} BONUS HANDS", award.hands));
    banner->SetActive(true);
    SetPower(true);
}

void MorvanthDealingSystem::BeginDrawing() {
    lookUp->SetActive(false);
    DealingSystem::BeginDrawing();
}

void MorvanthDealingSystem::OnMainHandsDrawn() {
    if (!bonusHands) return;
    // The cards that hand 0 drew leave the bonus packs.
    bonusHands->CopyMainHand();
    showsResultsLater = IsInstant() && !IsDrawJammed();
    if (!IsInstant()) LockWhile(*this, LowerBonusScreen());
}

engine::Routine MorvanthDealingSystem::LowerBonusScreen() {
    bonusScreen->isLocked = true;
    co_await bonusScreen->Slide(true);
}

void MorvanthDealingSystem::OnStateChange(GameStateType next) {
    if (next == GameStateType::WaitingForDeal) SetPower(false);
    if (next == GameStateType::CollectWinnings && bonusHands)
        GameStateController::instance->LockWhile(*this, ShowBonusResults());
}

engine::Routine MorvanthDealingSystem::ShowBonusResults() {
    if (showsResultsLater) {
        do co_await engine::NextFrame();
        while (ResultSounds::IsAllHeldPlaying());
        co_await engine::Seconds(1);
        if (bRoyalFlushesDealt || GetHand(0).AreAllCardsHeld()) ResultSounds::PlayAllHeld();
        co_await bonusScreen->Slide(true);
    }
    SetTopScreenWinLabel();
    co_await bonusScreen->StayDown(showsResultsLater ? 3 : 2);
}

void MorvanthDealingSystem::SetTopScreenWinLabel() {
    const int win = bonusHands->GetWinnings();
    if (win > 0) topScreenWin->SetText("TOP SCREEN WIN: " + CreditsText(win));
}

void MorvanthDealingSystem::SetPower(bool isOn) {
    if (std::exchange(isPowered, isOn) == isOn) return;
    transformers->Play(isOn ? "TransformerIn" : "TransformerOut");
    auto& sounds = *Instance<MorvanthAudioManager>();
    if (isOn)
        sounds.StartBonusLoops(GetHand(0).GetResult());
    else
        sounds.StopBonusLoops();
}

void MorvanthDealingSystem::DisableBonusHands() {
    if (!bonusHands) return;
    std::exchange(bonusHands, {})->TakeOutOfPlay();
    bonusScreen->Slide(false).Complete();
    banner->SetActive(false);
    topScreenWin->SetText("");
}

void MorvanthDealingSystem::BeginDealing() {
    DisableBonusHands();
    DealingSystem::BeginDealing();
}

void MorvanthDealingSystem::HideAllCards() {
    DisableBonusHands();
    DealingSystem::HideAllCards();
}

void MorvanthDealingSystem::OnPaytableSet(const Paytable& paytable) {
    DisableBonusHands();
    DealingSystem::OnPaytableSet(paytable);
}

void MorvanthDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    ResultSounds::PlayResultOf(GetHand(iHandIndex), Result);
}

void MorvanthDealingSystem::PlayDealWinSound(int, HandResultType Result) {
    ResultSounds::PlayWinSoundFromResult(Result);
}

}  // namespace casino::poker
