#include "poker/framework/lines/LineGame.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/lines/LineHandInterfaceBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/WinningCards.h"

namespace casino::poker {

REGISTER_COMPONENT(LineGame);

namespace {

constexpr std::string_view rowLetters = "TMB";

std::array<bool, cardsInHand> CardsOfResult(const Hand::Slots& line, HandResultType result) {
    std::vector<Card> cards;
    for (const auto& card : line) cards.push_back(card.value());
    return WinningCards(std::span<const Card, cardsInHand>(cards),
                        BettingSystem::instance->doesUseWildcards(), result);
}

}  // namespace

void LineGame::Describe(engine::Fields& fields) {
    Hand::Describe(fields);
    fields("HandAbove", HandAbove)("HandBelow", HandBelow)("lines", lines);
}

void LineGame::OnWake() {
    Hand::OnWake();
    for (const std::string& line : lines)
        if (line.size() != cardsInHand || line.find_first_not_of(rowLetters) != std::string::npos)
            throw engine::FieldError("'" + line + "' is not a pay line");
    Bets.assign(CountLines(), 0);
    LineWinnings.assign(CountLines(), 0);
    Results.assign(CountLines(), HandResultType::Nothing);
}

void LineGame::OnEnable() {
    Hand::OnEnable();
    ListenTo<PublicMessage::FinalCardDrawn>(&LineGame::OnFinalCardDrawn);
    ListenTo<PublicMessage::GameStateBegins>(&LineGame::OnGameStateBegins);
}

LineHandInterfaceBehaviour& LineGame::GetLineInterface() const { return Need<LineHandInterfaceBehaviour>(); }

void LineGame::SetResult(HandResultType R) {
    Hand::SetResult(R);
    std::ranges::fill(Results, R);
}

void LineGame::SetHandBet(int iLine, int iBet) {
    Bets.at(iLine) = iBet;
    Hand::SetHandBet(iLine, iBet);
}

void LineGame::ClearWinnings() {
    Hand::ClearWinnings();
    std::ranges::fill(LineWinnings, 0);
}

Hand::Slots LineGame::GetLineEvalCards(int iLine) const {
    Slots line;
    if (iLine < 0 || iLine >= CountLines()) return line;
    const Slots* rows[]{&HandAbove->GetCards(), &Cards, &HandBelow->GetCards()};
    for (int column = 0; column < cardsInHand; ++column)
        line[column] = (*rows[GetRow(iLine, column)])[column];
    return line;
}

int LineGame::GetRow(int iLine, int column) const {
    return static_cast<int>(rowLetters.find(lines.at(iLine).at(column)));
}

std::vector<int> LineGame::GetLineOfCards(int iLine) const {
    std::vector<int> codes;
    for (const auto& card : GetLineEvalCards(iLine)) codes.push_back(card ? card->ToEval() : NULL_CARD);
    return codes;
}

int LineGame::PayForLine(HandResultType result, int iLine) const {
    const int bet = BettingSystem::instance->GetCurrentBet(HandIndex, iLine);
    return GameStateManagerBehaviour::CollectWinnings(result, bet, HandIndex, true);
}

void LineGame::EvaluateMe(int) {
    if (GameStateManagerBehaviour::GetState() != GameStateType::Drawing) StandardEvaluateMe();
}

void LineGame::StandardEvaluateMe() {
    if (HandIndex == 0) EvaluateLine(0);
}

void LineGame::OnFinalCardDrawn() {
    if (Bets.front() <= 0) return;
    ClearWinnings();
    Send<PublicMessage::SpinHandAnalyzeBegin>(HandIndex);
    for (int line = 0; line < CountLines(); ++line)
        if (Bets[line] > 0) EvaluateLine(line);
}

void LineGame::EvaluateLine(int iLine) {
    if (!Cards.back()) return;
    evaluatedLine = iLine;
    Send<Message::EvaluateThisHand>({.Cards = GetLineOfCards(iLine),
                                     .Wildcards = GetWildcards(),
                                     .Callback = [this](HandResultType result) { ReceiveEvaluation(result); },
                                     .iHandIndex = HandIndex});
}

void LineGame::ReceiveEvaluation(HandResultType rResult) {
    Results[evaluatedLine] = rResult;
    Result = Results.front();
    if (rResult == HandResultType::Nothing) Send<PublicMessage::SpinNoWins>(0);
    if (GameStateManagerBehaviour::GetState() == GameStateType::Drawing)
        ReceiveDrawnLine(rResult);
    else
        ReceiveDealtLine(rResult);
}

void LineGame::ReceiveDealtLine(HandResultType result) {
    const bool isRoyal = IsNaturalRoyal(result);
    DealingSystem::instance->SetRoyalFlushesDealt(isRoyal);
    if (result == HandResultType::Nothing) return;
    if (!AreAllCardsHeld()) DealingSystem::instance->PlayDealWinSound(HandIndex, result);
    GetInterface().ShowStandardEvaluation(result);
    if (const int pay = PayForLine(result, evaluatedLine); pay > 0 && !isRoyal)
        GetInterface().ShowProspectiveEvaluation(pay);
}

void LineGame::ReceiveDrawnLine(HandResultType result) {
    DealingSystem& dealer = *DealingSystem::instance;
    const bool isLost = result == HandResultType::Nothing;
    if (isLost ? HandIndex < dealer.GetHandsBet() : !AreAllCardsHeld())
        dealer.PlayWinSound(HandIndex, result);
    if (isLost) return;
    GetInterface().ShowStandardEvaluation(result);
    PayLine(result, evaluatedLine, CardsOfResult(GetLineEvalCards(evaluatedLine), result));
}

void LineGame::PayLine(HandResultType result, int iLine, std::array<bool, cardsInHand> cards) {
    const int pay = PayForLine(result, iLine);
    SetLineHandWin(iLine, pay);
    Winnings = engine::ToMoney(int64_t{Winnings} + pay);
    GetLineInterface().ShowFinalEvaluation(result, iLine);
    Send<PublicMessage::SpinHandAnalyze>({HandIndex, iLine, pay, result, cards});
}

void LineGame::TakeTopAward(HandResultType result) {
    // Reels stop at the cards that this message lets them see.
    if (HandIndex == 0) Send<PublicMessage::PeekDrawBegins>();
    ClearWinnings();
    SetResult(result);
    for (int line = 0; line < CountLines(); ++line)
        if (Bets[line] > 0) PayLine(result, line, {true, true, true, true, true});
    ShowAllCards();
    ShowWinnings(result);
}

void LineGame::OnGameStateBegins(const GameState& state) {
    if (state.GetState() == GameStateType::CollectWinnings) OldCards = Cards;
}

}  // namespace casino::poker
