#include "keno/boards/displays/OBTamberloKenoWintableBoard.h"

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/boards/board/BoardFace.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/round/OBSorrelinKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(OBTamberloKenoWintableBoard);

void OBTamberloKenoWintableBoard::Describe(engine::Fields& fields) {
    fields("tableHeader", tableHeader)("hint", hint)("tableRows", tableRows);
}

void OBTamberloKenoWintableBoard::OnEnable() {
    Listen(OBSorrelinKenoGame::OnDrawComplete, &OBTamberloKenoWintableBoard::OnDrawComplete);
    Listen(KenoGame::OnClearLastGame, &OBTamberloKenoWintableBoard::OnClearLastGame);
}

engine::SceneObject* OBTamberloKenoWintableBoard::GetInactiveRow() const {
    const auto row = std::ranges::find_if(tableRows, [](const auto& one) { return !one->IsSwitchedOn(); });
    return row == tableRows.end() ? nullptr : row->Get();
}

void OBTamberloKenoWintableBoard::OnDrawComplete(const BoardFace& drawn) {
    engine::SceneObject* row = GetInactiveRow();
    if (!row || !drawn.HasWin()) return;
    tableHeader->SetActive(true);
    hint->SetActive(false);
    row->SetActive(true);
    SetRowData(*row, drawn);
    engine::Punch(*row, 0.15f, 0.4f);
}

void OBTamberloKenoWintableBoard::SetRowData(engine::SceneObject& row, const BoardFace& winner) {
    const OBSorrelinKenoBoard& board = *Instance<OBSorrelinKenoBoard>();
    const auto write = [&](std::string_view name, const std::string& text) {
        row.Need(name).Need<engine::Label>().SetText(text);
    };
    row.Need<engine::Picture>().style.tint = board.GetBorderOverlayColor(board.NumPicked(), winner.NumHits());
    write("BoardNumber", std::to_string(winner.BoardIndex() + 1));
    write("Hits", fmt::format("{} of {}", winner.NumHits(), board.NumPicked()));
    write("Winnings", engine::Grouped(winner.myWinnings()));
}

void OBTamberloKenoWintableBoard::OnClearLastGame() {
    // During free games, the list of the round that led to them stays.
    if (KenoGameStateManager::instance->isPlayingBonusRound) return;
    tableHeader->SetActive(false);
    hint->SetActive(true);
    for (const auto& row : tableRows) row->SetActive(false);
}

}  // namespace casino::keno
