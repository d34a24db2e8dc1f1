#include "poker/games/stacks/tavrin/TavrinHandResultManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/framework/views/WinningCards.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinHandResultManager);

namespace {

using Line = std::array<CardPicture*, cardsInHand>;

Line LineOf(int index, bool isRow) {
    Line line;
    for (int place = 0; place < cardsInHand; ++place)
        line[place] = &DealingSystem::instance->GetHand(isRow ? index : place)
                           .GetInterface()
                           .GetCardSprite(isRow ? place : index);
    return line;
}

// The cards that make the result shine, and the others are dimmed.
void LightLine(const Line& line, HandResultType result) {
    std::vector<Card> cards;
    for (const CardPicture* picture : line)
        if (picture->GetCard()) cards.push_back(*picture->GetCard());
    if (cards.size() != line.size()) return;
    const auto lit = WinningCards(std::span<const Card, cardsInHand>(cards),
                                  DealingSystem::instance->GetHand(0).AreDeucesWild(), result);
    for (size_t place = 0; place < line.size(); ++place)
        line[place]->SetLight(lit[place] ? CardPicture::Light::Lit : CardPicture::Light::Dimmed);
}

std::string AmountText(int pay, int multiplier) {
    if (multiplier == 1) return CreditsText(pay);
    // The window is only as wide as its column.
    return fmt::format("{1}{0}x{0}{2}{0}={0}{3}", pay * multiplier < 1000 ? " " : "", CreditsText(pay),
                       multiplier, CreditsText(pay * multiplier));
}

}  // namespace

void TavrinHandResultManager::Describe(engine::Fields& fields) {
    fields("columns", columns)("wreath", wreath)("wreathNumber", wreathNumber);
    fields("horizontalTotal", horizontalTotal)("horizontalGlow", horizontalGlow);
    fields("verticalTotal", verticalTotal)("verticalGlow", verticalGlow)("verticalPanel", verticalPanel);
    fields("timeBetweenWins", timeBetweenWins);
}

void TavrinHandResultManager::OnEnable() {
    Listen(BettingSystem::onBetChanged, &TavrinHandResultManager::ShowBets);
    Listen(On<PublicMessage::FinalEvaluationReceived>(),
           [this](HandResultType) { ShowHorizontalTotal(false); });
    Listen(On<PublicMessage::FinalCardDrawn>(), [this](bool) { ShowHorizontalTotal(true); });
    ListenTo<Message::HideWinnings>(&TavrinHandResultManager::Clear);
    ListenTo<Message::OnPaytableSet>(&TavrinHandResultManager::Clear);
}

void TavrinHandResultManager::ShowBets() {
    for (const auto& hand : DealingSystem::instance->Hands)
        for (const char* part : {"BetLine", "BetIndicatorText"})
            hand->Object().Need(part).SetActive(BettingSystem::instance->GetCurrentBet(hand->HandIndex) > 0);
    ShowVerticalBet();
}

void TavrinHandResultManager::ShowVerticalBet() {
    const bool isPlaced = BettingSystem::instance->EveryHandHasBonus();
    verticalPanel->alpha = isPlaced ? 1 : 0.5f;
    for (const auto& column : columns)
        column->Need("Bet").SetActive(isPlaced && !column->Need("Win").IsSwitchedOn());
}

void TavrinHandResultManager::ShowHorizontalTotal(bool isFinal) {
    int total = 0;
    for (const auto& hand : DealingSystem::instance->Hands) total += hand->GetWinnings();
    if (total > 0 || isFinal) horizontalTotal->SetText(CreditsText(total));
}

void TavrinHandResultManager::DropMultiplier(int multiplier) {
    wreathNumber->SetText(fmt::format("{}X", multiplier));
    wreath->SetActive(true);
}

void TavrinHandResultManager::BeginColumns() {
    ShowRows(false);
    for (const auto& hand : DealingSystem::instance->Hands) hand->GetInterface().LightCards({}, false);
}

void TavrinHandResultManager::SetVerticalWinResult(int column, const TavrinVerticalWin* row, int multiplier) {
    columnWins[column] = row;
    if (row) {
        const auto label = [&](std::string_view name) -> engine::Label& {
            return columns[column]->Need(name).Need<engine::Label>();
        };
        label("Name").SetText(row->name);
        label("Amount").SetText(AmountText(row->Win, multiplier));
        label("Badge").SetText(fmt::format("{}X", multiplier));
        label("Badge").Object().SetActive(multiplier > 1);
    }
    ShowColumn(column, true);
}

void TavrinHandResultManager::ShowRows(bool areShown) {
    showsHorizontal = areShown;
    for (const auto& hand : DealingSystem::instance->Hands) {
        hand->Object().Need("Result").SetActive(areShown && hand->GetWinnings() > 0);
        if (areShown) LightLine(LineOf(hand->HandIndex, true), hand->GetResult());
    }
}

void TavrinHandResultManager::ShowColumn(int column, bool isShown) {
    const TavrinVerticalWin* row = columnWins[column];
    columns[column]->Need("Win").SetActive(isShown && row);
    if (isShown) LightLine(LineOf(column, false), row ? row->Hand : HandResultType::Nothing);
    ShowVerticalBet();
}

void TavrinHandResultManager::ShowWins() { cyclingSince = engine::TheWorld().Now(); }

void TavrinHandResultManager::OnFrame() {
    if (!cyclingSince) return;
    const double time = engine::TheWorld().Now() - *cyclingSince;
    const bool hasOnlyRows = DealingSystem::instance->GetHand(0).AreAllCardsHeld();
    if (const bool isRowsTurn = hasOnlyRows || static_cast<int64_t>(time / timeBetweenWins) % 2 == 1;
        isRowsTurn != showsHorizontal) {
        ShowRows(isRowsTurn);
        for (int column = 0; column < cardsInHand; ++column) ShowColumn(column, !isRowsTurn);
    }
    const bool isLit = std::fmod(time, 1) < 0.5;
    horizontalGlow->SetActive(isLit && showsHorizontal);
    verticalGlow->SetActive(isLit && !showsHorizontal);
    for (const auto& column : columns) column->Need("Badge").effect.alpha = isLit ? 1 : 0.4f;
}

void TavrinHandResultManager::Clear() {
    if (std::exchange(cyclingSince, {})) BeginColumns();
    columnWins = {};
    for (const auto& column : columns) {
        column->Need("Win").SetActive(false);
        column->Need("Badge").effect.alpha = 1;
    }
    for (const auto& shown : {wreath, horizontalGlow, verticalGlow}) shown->SetActive(false);
    horizontalTotal->SetText("");
    verticalTotal->SetText("");
    if (BettingSystem::instance) ShowVerticalBet();
}

}  // namespace casino::poker
