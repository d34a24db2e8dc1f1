#include "poker/features/reels/SpinHandInterfaceBehaviour.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/LineAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinHandInterfaceBehaviour);

void SpinHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    LineHandInterfaceBehaviour::Describe(fields);
    fields("cardHighlight", cardHighlight)("payBox", payBox)("HandWinMessage", HandWinMessage);
    fields("isReadOut", isReadOut)("cyclesBackwards", cyclesBackwards);
    fields("ShowWinLinesTime", ShowWinLinesTime)("DelayBetweenResults", DelayBetweenResults);
}

void SpinHandInterfaceBehaviour::OnEnable() {
    LineHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::SpinHandAnalyze>(), &SpinHandInterfaceBehaviour::OnLinePaid);
    Listen(On<PublicMessage::GameStateBegins>(), [this](const GameState& state) {
        if (state.GetState() == GameStateType::CollectWinnings) OnCollect();
    });
}

void SpinHandInterfaceBehaviour::SetCurrentBet(int iLine, int iBet) {
    LineHandInterfaceBehaviour::SetCurrentBet(iLine, iBet);
    if (!wins.empty()) HideHandIndicator();
    cardHighlight->SetBet(iLine, iBet);
    cardHighlight->ShowBetLine(iLine, iBet > 0);
}

void SpinHandInterfaceBehaviour::HideAllCards() {
    LineHandInterfaceBehaviour::HideAllCards();
    for (int line = 0; line < std::ssize(Bets); ++line) cardHighlight->ShowBetLine(line, Bets[line] > 0);
}

void SpinHandInterfaceBehaviour::HideHandIndicator() {
    LineHandInterfaceBehaviour::HideHandIndicator();
    cycling.Stop();
    cardHighlight->HideAll();
    if (std::exchange(wins, {}).empty()) return;
    HandWinMessage->Object().SetActive(false);
    if (payBox) payBox->SetActive(false);
    OnWinsShown({});
}

void SpinHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    if (GameStateManagerBehaviour::GetState() == GameStateType::Dealing && !IsNaturalRoyal(result))
        LineHandInterfaceBehaviour::ShowStandardEvaluation(result);
}

void SpinHandInterfaceBehaviour::OnLinePaid(const HandMask& mask) {
    if (mask.iHandIndex != GetHandIndex()) return;
    wins.push_back(mask);
    // From here on the lower edge of a card belongs to the pay box.
    HideAllHeldIndicators();
    if (handIndicatorObject) handIndicatorObject->SetActive(false);
}

void SpinHandInterfaceBehaviour::OnCollect() {
    if (wins.empty() || isReadOut) return;
    for (const HandMask& win : wins) {
        cardHighlight->ShowBetLine(win.iLine);
        Send<PublicMessage::FinalEvaluationReceived>(win.result);
    }
    OnWinsShown(wins);
    if (!DealingSystem::instance->GetRoyalFlushesDealt())
        LineAudioManager::PlayWinSoundFromResult(std::ranges::max(wins, {}, &HandMask::iWinnings).result);
    cycling = Start(CycleWins(ShowWinLinesTime));
}

void SpinHandInterfaceBehaviour::StartWinCycle() {
    if (!wins.empty() && !cycling.IsRunning()) cycling = Start(CycleWins(0));
}

engine::Routine SpinHandInterfaceBehaviour::CycleWins(float delay) {
    co_await engine::Seconds(delay);
    for (size_t step = 0;; step = (step + 1) % wins.size()) {
        ShowWin(wins[cyclesBackwards ? wins.size() - 1 - step : step]);
        co_await engine::Seconds(DelayBetweenResults);
    }
}

void SpinHandInterfaceBehaviour::ShowWin(const HandMask& win) {
    const std::string name(SetHandIndicatorLabel(win.result)), pay = PayText(win);
    const engine::Color color = cardHighlight->ColorOf(win.iLine);
    cardHighlight->ShowWinLine(win);
    HandWinMessage->SetText(name + " PAYS " + pay);
    HandWinMessage->SetColor(color);
    HandWinMessage->Object().SetActive(true);
    if (payBox) {
        // Along the lower edge of the line's middle card.
        const int row = Need<LineGame>().GetRow(win.iLine, cardsInHand / 2);
        payBox->at.y =
            (row + 1) * cardHighlight->Object().Size().y / SpinReelController::rows - payBox->Size().y;
        payBox->Need<engine::Picture>().style.tint = color;
        payBox->Need("Name").Need<engine::Label>().SetText(name);
        payBox->Need("Pay").Need<engine::Label>().SetText(pay);
        payBox->SetActive(true);
        engine::Punch(*payBox, 0.12f, 0.25f);
    }
    OnWinsShown({&win, 1});
}

}  // namespace casino::poker
