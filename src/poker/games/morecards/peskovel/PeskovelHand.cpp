#include "poker/games/morecards/peskovel/PeskovelHand.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PeskovelHand);
REGISTER_COMPONENT(PeskovelHandInterface);

void PeskovelHand::ReceiveEvaluation(HandResultType rResult) {
    if (HandIndex == 0 && IsTopAward(rResult)) Send<PublicMessage::PeskovelTopAward>();
    Hand::ReceiveEvaluation(rResult);
}

void PeskovelHand::playDealCardSound(int, bool, bool bDraw) {
    if (bDraw || !BettingSystem::instance->EveryHandHasBonus()) AudioManagerBehaviour::PlayDealCardSound();
}

void PeskovelHandInterface::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("peekIndicator", peekIndicator);
}

void PeskovelHandInterface::ShowPeekIndicator(int iCard) {
    engine::SceneObject& mark = *peekIndicator.at(iCard);
    engine::StopTweens(mark);
    mark.alpha = 1;
    mark.SetActive(true);
    if (GetHand().AreDeucesWild() && GetHand().GetCard(iCard)->GetValue() == Card::Value::Two)
        engine::FadeTo(mark, 0, 1 / 3.0f).Delay(1);
}

void PeskovelHandInterface::ShowResultWithPeek(HandResultType result) {
    SetWinningResult(GetHand().PayFor(result), result);
    handIndicatorLabel->SetText("With the peek: " + handIndicatorLabel->Text());
    ShowHandIndicator();
}

void PeskovelHandInterface::HideHandIndicator() {
    for (const auto& mark : peekIndicator) mark->SetActive(false);
    StandardSplitHandInterfaceBehaviour::HideHandIndicator();
}

}  // namespace casino::poker
