#include "poker/games/wheels/cindrel/CindrelDealingSystem.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/wheels/cindrel/CindrelHandInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelDealingSystem);

void CindrelDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("wheel", wheel)("pressToSpin", pressToSpin)("forcedPrize", forcedPrize);
    fields("dealtWinClip", dealtWinClip);
}

void CindrelDealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    ListenTo<PublicMessage::FinalEvaluationReceived>(&CindrelDealingSystem::onEvalReceived);
}

void CindrelDealingSystem::OnStart() {
    DealingSystem::OnStart();
    int segment = 0;
    for (const WheelPrize& prize : GetPrizes()) wheel->SetText(segment++, NameOfPrize(prize.amount));
}

// The rules.

std::vector<WheelPrize> CindrelDealingSystem::GetPrizes() const {
    return {{500, 22}, {200, 18}, {1000, 9}, {150, 8},  {800, 9}, {250, 26},
            {600, 7},  {300, 20}, {400, 26}, {2000, 3}, {100, 5}};
}

bool CindrelDealingSystem::EarnsSpin(int hand, HandResultType result) const {
    return WheelBonusBetActive(hand) && ResultActivatesWheel(GetHand(hand), result);
}

bool CindrelDealingSystem::ResultActivatesWheel(const Hand& hand, HandResultType result) const {
    return result != HandResultType::Nothing && hand.EvaluateSpecific(HandResultType::FourOfAKind);
}

bool CindrelDealingSystem::WheelBonusBetActive(int hand) const {
    return BettingSystem::instance->IsBonusBetActive(hand);
}

int CindrelDealingSystem::pickSegmentAmount() {
    const int drawn = WeightedValuePicker(GetPrizes()).GetValue().amount;
    return forcedPrize ? forcedPrize->Take().value_or(drawn) : drawn;
}

int CindrelDealingSystem::getSegmentFromAmount(int amount) const {
    const std::vector<WheelPrize> prizes = GetPrizes();
    const auto found = std::ranges::find(prizes, amount, &WheelPrize::amount);
    if (found == prizes.end()) throw std::out_of_range(fmt::format("the wheel has no prize {}", amount));
    return static_cast<int>(found - prizes.begin());
}

CindrelDealingSystem::Award CindrelDealingSystem::SpinPressed(int, int amount) {
    return {amount, "+" + CreditsText(amount), CreditsText(amount)};
}

// The show.

void CindrelDealingSystem::BeginDrawing() {
    const bool isWinHeld = GetHand(0).GetResult() != HandResultType::Nothing && GetHand(0).AreAllCardsHeld();
    DealingSystem::BeginDrawing();
    if (isWinHeld && !dealtWinClip.empty()) LockWhile(*this, PlayDealtWin());
}

engine::Routine CindrelDealingSystem::PlayDealtWin() {
    const engine::Voice voice = engine::TheSounds().Play(dealtWinClip);
    while (engine::TheSounds().IsPlaying(voice)) co_await engine::NextFrame();
}

void CindrelDealingSystem::onEvalReceived(HandResultType result) {
    if (IsDrawing() && EarnsSpin(NextHand, result)) LockWhile(*this, PlaySpin(NextHand));
}

engine::Routine CindrelDealingSystem::PlaySpin(int hand) {
    auto* view = GetHand(hand).Get<CindrelHandInterface>();  // another kind of view shows the spin itself
    if (view) view->ShowSpinButton(true);
    co_await pressToSpin->Await();
    if (view) view->ShowSpinButton(false);

    const int amount = pickSegmentAmount();
    const Award award = SpinPressed(hand, amount);
    wheel->SetAward(award.onWheel);
    Send<Message::DisableLMLogo>();
    co_await wheel->Visit(getSegmentFromAmount(amount));

    GameStateManagerBehaviour::Ledger().AddFeatureWin(award.credits);
    if (view) view->replaceSpinText(award.afterWin);
    SpinCompleted(hand, amount);
    co_await engine::Seconds(0.5);
}

}  // namespace casino::poker
