#include "poker/games/bonuses/ibrandel/IbrandelViews.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/games/bonuses/ibrandel/IbrandelPaytable.h"

namespace casino::poker {

REGISTER_COMPONENT(IbrandelBonusBehaviour);
REGISTER_COMPONENT(IbrandelHandGuideBehaviour);
REGISTER_COMPONENT(IbrandelSplitHandInterfaceBehaviour);

void IbrandelBonusBehaviour::Describe(engine::Fields& fields) {
    fields("balloon", balloon)("burner", burner)("flare", flare)("marks", marks);
    fields("groundY", groundY)("climb", climb);
}

void IbrandelBonusBehaviour::OnEnable() {
    ListenTo<Message::UpdateBetPreviews>(&IbrandelBonusBehaviour::UpdateBetPreviews);
    ListenTo<PublicMessage::FinalEvaluationReceived>(&IbrandelBonusBehaviour::OnResult);
}

void IbrandelBonusBehaviour::UpdateBetPreviews() {
    SetStage(std::max(BettingSystem::instance->GetCurrentBet(0) - IbrandelPaytable::plainBet, 0));
}

void IbrandelBonusBehaviour::SetStage(int newStage) {
    if (std::exchange(stage, newStage) == newStage) return;
    const auto steps = static_cast<float>(stage);
    engine::MoveTo(*balloon, {balloon->at.x, groundY - climb * steps}, 0.8f).Ease(engine::Ease::InOutSine);
    engine::ScaleTo(*burner, 0.3f + 0.14f * steps, 0.25f).Ease(engine::Ease::OutBack);
    for (int index = 0; index < std::ssize(marks); ++index) marks[index]->SetActive(index < stage);
    if (stage > 0) engine::Punch(*marks[stage - 1], 0.3f, 0.25f);
}

void IbrandelBonusBehaviour::OnResult(HandResultType result) {
    if (IbrandelPaytable::ActiveStageOf(result, IbrandelPaytable::plainBet + stage) > 0 &&
        !flare->IsPlaying())
        flare->Play("Flare");
}

// A guide.

void IbrandelHandGuideBehaviour::Describe(engine::Fields& fields) {
    SplitSideCat::Describe(fields);
    fields("lift", lift)("flame", flame)("marks", marks);
}

void IbrandelHandGuideBehaviour::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                                PaytableType table) {
    SplitSideCat::UpdatePaytable(bets, paytable, table);
    SetStage(IbrandelPaytable::ActiveStageOf(Hand, bets.CalculateBets.back()));
}

void IbrandelHandGuideBehaviour::SetStage(int newStage) {
    if (std::exchange(stage, newStage) == newStage) return;
    const auto steps = static_cast<float>(stage);
    lift->SetActive(stage > 0);
    for (int index = 0; index < std::ssize(marks); ++index) marks[index]->SetActive(index < stage);
    engine::MoveTo(*flame, {5 * steps, flame->at.y}, 0.25f);
    engine::ScaleTo(*flame, 0.5f + 0.1f * steps, 0.25f).Ease(engine::Ease::OutBack);
}

// The view of a hand.

void IbrandelSplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("liftMark", liftMark);
}

void IbrandelSplitHandInterfaceBehaviour::ShowHandIndicator() {
    liftMark->SetActive(IbrandelPaytable::ActiveStageOf(GetHand().GetResult(), GetHand().GetStake()) > 0);
    StandardSplitHandInterfaceBehaviour::ShowHandIndicator();
}

}  // namespace casino::poker
