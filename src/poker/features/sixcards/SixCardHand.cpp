#include "poker/features/sixcards/SixCardHand.h"

#include "poker/features/sixcards/SixCardHandView.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

void SixCardHand::SetExtraCard(const Card& card) {
    RemoveExtraCard();
    extraCard = card;
    Need<SixCardHandView>().ShowExtraCard(card);
}

void SixCardHand::RemoveExtraCard() {
    if (!extraCard) return;
    GetActivePack().ReplaceCard(*extraCard);
    extraCard.reset();
    Need<SixCardHandView>().HideExtraCard();
}

void SixCardHand::ReplaceAllCardsAndShuffle() {
    RemoveExtraCard();
    Hand::ReplaceAllCardsAndShuffle();
}

std::array<int, cardsInHand + 1> SixCardHand::GetSixCodes() const {
    std::array<int, cardsInHand + 1> codes;
    std::ranges::copy(GetCodes(), codes.begin());
    codes.back() = extraCard->ToEval();
    return codes;
}

Reading SixCardHand::FindReading(SixCodes codes) const {
    Reading best;
    int bestPay = 0;
    for (const int leftOut : {Reading::extraSlot, 4, 3, 2, 1, 0, Reading::none}) {
        Reading reading{.leftOut = leftOut};
        reading.result =
            EvalManagerBehaviour::instance->FindResult(reading.Of(codes), GetWildcards(), HandIndex);
        if (reading.result == HandResultType::Nothing) continue;
        const int pay = PayFor(reading.result);
        if (pay < bestPay || (pay == bestPay && !WinsTie(reading.result, best.result))) continue;
        best = reading;
        bestPay = pay;
    }
    return best;
}

std::optional<Reading> SixCardHand::GetReading() const {
    if (!extraCard || !Cards.back()) return {};
    return FindReading(GetSixCodes());
}

void SixCardHand::EvaluateMe(int ind) {
    const std::optional<Reading> reading = GetReading();
    if (ind != HandIndex || !reading) return Hand::EvaluateMe(ind);
    Send<Message::EvaluateThisHand>({reading->Of<int>(GetSixCodes()), GetWildcards(),
                                     [this](HandResultType result) { ReceiveEvaluation(result); },
                                     HandIndex});
}

void SixCardHand::PlayResultSound(HandResultType result) {
    const bool isWin = result != HandResultType::Nothing;
    if (GameStateManagerBehaviour::GetState() != GameStateType::Drawing) {
        if (isWin) AudioManagerBehaviour::PlayDealWinSound();
        return;
    }
    const DealingSystem& dealer = *DealingSystem::instance;
    if (dealer.IsDrawJammed() || ResultSounds::PlayIfAllHeld(*this, result) || !dealer.CanWePlayWinSounds())
        return;
    if (isWin)
        ResultSounds::PlayWinSoundFromResult(result);
    else
        AudioManagerBehaviour::PlayMissSound();
}

}  // namespace casino::poker
