#include "poker/framework/guides/SeePaysTable.h"

#include <numeric>

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/App.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(SeePaysTable);

void SeePaysTable::Describe(engine::Fields& fields) {
    PanelObject::Describe(fields);
    fields("grid", grid)("betUp", buttonBetUp)("betDown", buttonBetDown);
    fields("exit", buttonExit)("help", buttonHelp);
    fields("bet", betLabel)("title", titleLabel)("betLabelNewLine", betLabelNewLine);
}

void SeePaysTable::OnEnable() {
    Listen(On<Message::OpenSeePayTableInterface>(), [this](float) { Open(); });
    Listen(On<Message::OnPaytableSet>(), &SeePaysTable::OnPaytableSet);
    if (buttonBetUp) Listen(buttonBetUp->OnClick, &SeePaysTable::BetUp);
    if (buttonBetDown) Listen(buttonBetDown->OnClick, &SeePaysTable::BetDown);
    if (buttonHelp) Listen(buttonHelp->OnClick, &SeePaysTable::Help);
    if (buttonExit) Listen(buttonExit->OnClick, [this] { Close(false); });
}

void SeePaysTable::OnPaytableSet(const Paytable& paytable) {
    activePaytable = paytable;
    if (titleLabel) titleLabel->SetText(paytable.GetGameName() + "  " + paytable.heading);
    if (!grid->IsActing()) return;  // it is filled when it opens
    UpdateColumnDisplay();
    ShowBet();
}

void SeePaysTable::Open() {
    if (!activePaytable) return;
    const std::vector<int> steps = BetSteps();
    const auto above = std::ranges::upper_bound(steps, OpeningBet());
    Bet = above == steps.begin() ? steps.front() : above[-1];

    GameStateManagerBehaviour::Pause();
    Show();
    UpdateColumnDisplay();
    ShowBet();
}

void SeePaysTable::Close(bool showingHelp) {
    if (App::IsOrmund()) Send<Message::OrmundShowMenuBar>();
    GameStateManagerBehaviour::Unpause();
    Hide();
    Send<Message::CloseSeePayTableInterface>();
    if (showingHelp) Send<PublicMessage::TrevanneHideAds>();
}

void SeePaysTable::Help() {
    Close(true);
    Send<Message::OpenHelpInterface>();
}

void SeePaysTable::Step(int by) {
    const std::vector<int> steps = BetSteps();
    auto next = std::ranges::find(steps, Bet) - steps.begin() + by;
    if (cyclesBets) next = (next + std::ssize(steps)) % std::ssize(steps);
    if (next < 0 || next >= std::ssize(steps)) return;
    const std::vector<PayColumn> before = Columns();
    Bet = steps[next];
    PlayStepSound();
    if (Columns() != before) UpdateColumnDisplay();
    ShowBet();
}

void SeePaysTable::PlayStepSound() const { AudioManagerBehaviour::PlayButtonClick(); }

std::vector<int> SeePaysTable::BetSteps() const {
    std::vector<int> steps(BettingSystem::instance->MaximumBetPerHand);
    std::iota(steps.begin(), steps.end(), 1);
    return steps;
}

int SeePaysTable::OpeningBet() const { return BettingSystem::instance->GetCurrentBet(0); }

std::vector<SeePaysTable::PayColumn> SeePaysTable::Columns() const {
    std::vector<PayColumn> columns;
    for (const int bet : SeePaysTable::BetSteps()) columns.push_back({bet});
    return columns;
}

std::string SeePaysTable::CellText(HandResultType result, const PayColumn& column) const {
    return CreditsText(activePaytable->CalculateWinnings(result, column.stake, column.table));
}

void SeePaysTable::UpdateColumnDisplay() { Fill(*grid, PaytableType::Standard, Columns()); }

void SeePaysTable::Fill(PayGrid& target, PaytableType rowsOf, const std::vector<PayColumn>& columns) const {
    std::vector<PayGrid::Column> heads;
    for (const PayColumn& column : columns) heads.push_back({column.head, column.width});
    std::vector<PayGrid::Row> rows;
    for (const PaytableValue& value : activePaytable->GetValues(rowsOf)) {
        PayGrid::Row row{value.eval, activePaytable->GetHandName(value.eval), {}, MarkerFor(value.eval)};
        for (const PayColumn& column : columns) row.cells.push_back(CellText(value.eval, column));
        rows.push_back(std::move(row));
    }
    target.Show(heads, rows);
}

int SeePaysTable::ColumnOfBet(const std::vector<PayColumn>& columns) const {
    int lit = -1;
    for (int index = 0; index < std::ssize(columns); ++index)
        if (columns[index].bet > 0 && columns[index].bet <= Bet) lit = index;
    return lit;
}

void SeePaysTable::ShowBet() {
    grid->LightColumn(ColumnOfBet(Columns()), LitColumns());
    const std::vector<int> steps = BetSteps();
    poker::SetShown(buttonBetDown, cyclesBets || Bet > steps.front());
    poker::SetShown(buttonBetUp, cyclesBets || Bet < steps.back());
    if (betLabel) betLabel->SetText((betLabelNewLine ? "Bet \n" : "Bet ") + std::to_string(Bet));
}

}  // namespace casino::poker
