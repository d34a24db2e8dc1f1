#include "poker/games/bonuses/fennory/KenoDialogs.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/bonuses/fennory/KenoManager.h"

namespace casino::poker {

REGISTER_COMPONENT(KenoSeePaysTable);
REGISTER_COMPONENT(KenoPickHandScreen);

void KenoSeePaysTable::Describe(engine::Fields& fields) {
    SeePaysTable::Describe(fields);
    fields("pokerPage", pokerPage)("kenoPage", kenoPage)("kenoGrid", kenoGrid);
    fields("nextPage", nextPage)("previousPage", previousPage);
    fields("kenoBetUp", kenoBetUp)("kenoBetDown", kenoBetDown);
    fields("kenoBetText", kenoBetText)("totalBetText", totalBetText);
}

void KenoSeePaysTable::OnEnable() {
    SeePaysTable::OnEnable();
    for (const auto& button : {nextPage, kenoBetDown})
        Listen(button->OnClick, [this] { ShowPage(KenoManager::instance->Config().Bets().front()); });
    Listen(kenoBetUp->OnClick, [this] { ShowPage(KenoManager::instance->Config().Bets().back()); });
    Listen(previousPage->OnClick, [this] {
        ShowPage(0);
        UpdateColumnDisplay();
        ShowBet();
    });
}

void KenoSeePaysTable::Open() {
    ShowPage(0);
    SeePaysTable::Open();
}

void KenoSeePaysTable::ShowPage(int kenoBet) {
    const KenoConfig& config = KenoManager::instance->Config();
    for (const auto& object : pokerPage) object->SetActive(kenoBet == 0);
    poker::SetShown(nextPage, kenoBet == 0 && !config.Bets().empty());
    kenoPage->SetActive(kenoBet > 0);
    if (kenoBet == 0) return;

    const BetLadder ladder = BettingSystem::instance->Ladder();
    const int pokerBet = ladder.hands * ladder.maximum;
    poker::SetShown(kenoBetDown, kenoBet > config.Bets().front());
    poker::SetShown(kenoBetUp, kenoBet < config.Bets().back());
    kenoBetText->SetText(fmt::format("Keno {}", kenoBet));
    totalBetText->SetText(
        fmt::format("Poker bet {} + keno bet {} = total bet {}", pokerBet, kenoBet, pokerBet + kenoBet));

    std::vector<PayGrid::Column> columns;
    std::vector<PayGrid::Row> rows;
    for (int count = KenoConfig::minimumSpots; count <= KenoConfig::maximumSpots; ++count) {
        columns.push_back({fmt::format("MARK {}", count)});
        PayGrid::Row row{HandResultType::Nothing, fmt::format("{} hits", count), {}};
        for (int marked = KenoConfig::minimumSpots; marked <= KenoConfig::maximumSpots; ++marked) {
            const PayTableEntry* entry = config.Find(kenoBet, marked, count);
            row.cells.push_back(
                entry ? fmt::format("{} <color=accent>{}x</color>", CreditsText(entry->pays), entry->multiply)
                      : "");
        }
        rows.push_back(std::move(row));
    }
    kenoGrid->Show(columns, rows);
}

void KenoPickHandScreen::Describe(engine::Fields& fields) {
    PickScreenInterfaceBehaviour::Describe(fields);
    fields("leftArrow", leftArrow)("rightArrow", rightArrow);
    fields("kenoBall", kenoBall)("pickedBalls", pickedBalls);
}

void KenoPickHandScreen::OnEnable() {
    PickScreenInterfaceBehaviour::OnEnable();
    Listen(leftArrow->OnClick, [this] { StepNumber(-1); });
    Listen(rightArrow->OnClick, [this] { StepNumber(1); });
    Listen(kenoBall->OnClick, &KenoPickHandScreen::SelectBall);
    Listen(clearButton->OnClick, &KenoPickHandScreen::ClearBalls);
}

void KenoPickHandScreen::Reset() {
    PickScreenInterfaceBehaviour::Reset();
    ClearBalls();
}

void KenoPickHandScreen::StepNumber(int by) {
    currentNumber = (currentNumber - 1 + by + KenoConfig::numBalls) % KenoConfig::numBalls + 1;
    kenoBall->Need<engine::Label>().SetText(std::to_string(currentNumber));
}

void KenoPickHandScreen::SelectBall() {
    if (std::ranges::count(pickedNumbers, currentNumber) > 0) return;
    AudioManagerBehaviour::PlayButtonClick();
    pickedNumbers[nextSlot++ % pickedNumbers.size()] = currentNumber;
    ForceBalls();
}

void KenoPickHandScreen::ClearBalls() {
    pickedNumbers = {};
    nextSlot = 0;
    StepNumber(1 - currentNumber);
    ForceBalls();
}

void KenoPickHandScreen::ForceBalls() {
    std::vector<int> numbers(pickedNumbers.begin(), pickedNumbers.end());
    std::erase(numbers, 0);
    std::string text = numbers.empty() ? "None" : "";
    for (const int number : numbers) text += fmt::format("{} ", number);
    pickedBalls->SetText("Balls Picked: " + text);
    KenoManager::instance->forcedBalls.Force(numbers);
}

}  // namespace casino::poker
