#include "keno/boards/displays/OBSorrelinKenoPaytableBoard.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/boards/board/BoardFace.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoPaytableBoard);

void OBSorrelinKenoPaytableBoard::Describe(engine::Fields& fields) {
    KenoPaytableBoard::Describe(fields);
    fields("textGroups", textGroups)("colorMarks", colorMarks);
    fields("highlightWinningBoards", highlightWinningBoards);
}

void OBSorrelinKenoPaytableBoard::OnEnable() {
    KenoPaytableBoard::OnEnable();
    Listen(KenoPlayBar::OnRollupComplete, &OBSorrelinKenoPaytableBoard::OnRollupComplete);
}

void OBSorrelinKenoPaytableBoard::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::Draw) HideHitLabel();
}

std::vector<size_t> OBSorrelinKenoPaytableBoard::SlotsFrom(size_t first, size_t count) {
    std::vector<size_t> slots(count);
    std::iota(slots.begin(), slots.end(), first);
    return slots;
}

std::vector<size_t> OBSorrelinKenoPaytableBoard::GetTextGroupsTableLayout(size_t count) const {
    // The first line has five slots and the second three.
    if (count == 6) return {0, 1, 2, 5, 6, 7};
    if (count == 7) return {0, 1, 2, 3, 5, 6, 7};
    return SlotsFrom(0, count);
}

void OBSorrelinKenoPaytableBoard::ClearBoard() {
    KenoPaytableBoard::ClearBoard();
    for (const auto& slot : textGroups) slot->SetActive(false);
}

void OBSorrelinKenoPaytableBoard::UpdateDisplay(int picks, int bet, float multiplier) {
    if (bet == 0 || !paytable) return;
    std::vector<int> paying;
    for (int hitCount = picks; hitCount > 0; --hitCount)
        if (paytable->GetWin(picks, hitCount) > 0) paying.push_back(hitCount);
    // The last pays stay, as in KenoPaytableBoard::UpdateDisplay.
    if (paying.empty() && KenoBoard::instance->IsQuickPicking()) return;
    ClearBoard();
    const std::vector<size_t> slots = GetTextGroupsTableLayout(paying.size());
    for (size_t index = 0; index < paying.size(); ++index) {
        const size_t slot = slots[index];
        const double pay = static_cast<double>(bet) * paytable->GetWin(picks, paying[index]);
        textGroups.at(slot)->SetActive(true);
        WriteRow(slot, paying[index], engine::RoundToMoney(pay * static_cast<double>(multiplier)));
        colorMarks.at(slot)->style.tint =
            Instance<OBSorrelinKenoBoard>()->GetBorderOverlayColor(picks, paying[index]);
    }
    if (hint) hint->SetActive(paying.empty());
}

std::vector<OBSorrelinKenoPaytableBoard::HitGroup> OBSorrelinKenoPaytableBoard::GetHitGroups() {
    std::vector<BoardFace*> playing = Instance<OBSorrelinKenoBoard>()->GetPlayingFaces();
    if (KenoGameStateManager::instance->isPlayingBonusRound) playing.resize(1);
    std::vector<HitGroup> groups;
    for (BoardFace* face : playing) {
        if (!face->HasWin()) continue;
        const auto group =
            std::ranges::find(groups, face->NumHits(), [](const HitGroup& one) { return one[0]->NumHits(); });
        (group == groups.end() ? groups.emplace_back() : *group).push_back(face);
    }
    return groups;
}

void OBSorrelinKenoPaytableBoard::OnRollupComplete() {
    RestartDisplayingWins();
    if (!highlightWinningBoards || KenoGameStateManager::instance->isPlayingBonusRound) return;
    const std::vector<HitGroup> groups = GetHitGroups();
    // When all boards have won alike, none stands out.
    if (!groups.empty() && std::ssize(groups[0]) < Instance<OBSorrelinKenoBettingSystem>()->TotalBoardCount())
        highlighting = Start(HighlightHitGroups(groups));
}

engine::Routine OBSorrelinKenoPaytableBoard::HighlightHitGroups(std::vector<HitGroup> groups) {
    for (size_t index = 0;; index = (index + 1) % groups.size()) {
        Instance<OBSorrelinKenoBoard>()->HighlightSelectedBoards(groups[index]);
        co_await engine::Seconds(5);
    }
}

engine::Routine OBSorrelinKenoPaytableBoard::DisplayWinnings() {
    std::vector<size_t> winningRows;
    for (const HitGroup& group : GetHitGroups())
        if (const auto row = RowOfHits(group[0]->NumHits())) winningRows.push_back(*row);
    return FlashRows(winningRows);
}

void OBSorrelinKenoPaytableBoard::StopDisplayingWins() {
    KenoPaytableBoard::StopDisplayingWins();
    if (!highlighting.IsRunning()) return;
    highlighting.Stop();
    Instance<OBSorrelinKenoBoard>()->UnFocusBoards();
}

}  // namespace casino::keno
