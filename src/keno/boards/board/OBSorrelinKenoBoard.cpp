#include "keno/boards/board/OBSorrelinKenoBoard.h"

#include "engine/core/Fields.h"
#include "keno/boards/board/BoardFace.h"
#include "keno/boards/board/OBSorrelinKenoSlaveBoard.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/boards/round/OBSorrelinKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoBoard);

void OBSorrelinKenoBoard::Describe(engine::Fields& fields) {
    KenoBoard::Describe(fields);
    fields("face", face)("slaveBoards", slaveBoards)("borderOverlayColors", borderOverlayColors);
    fields("enableBoardShade", enableBoardShade)("focusButton", focusButton);
}

void OBSorrelinKenoBoard::OnEnable() {
    KenoBoard::OnEnable();
    Listen(focusButton->OnClick, &OBSorrelinKenoBoard::FocusBoard);
    Listen(KenoGameStateManager::OnGameStateBegins, [this](KenoGameStateManager::GameState) {
        focusButton->SetInteractable(KenoGameStateManager::IsPicking());
    });
}

BoardFace& OBSorrelinKenoBoard::GetFace(int boardIndex) const {
    return boardIndex == 0 ? *face : slaveBoards.at(static_cast<size_t>(boardIndex - 1))->GetFace();
}

std::vector<BoardFace*> OBSorrelinKenoBoard::GetPlayingFaces() const {
    std::vector<BoardFace*> playing{face.Get()};
    for (const auto& slave : slaveBoards)
        if (slave->IsActive()) playing.push_back(&slave->GetFace());
    return playing;
}

int OBSorrelinKenoBoard::GetActiveSlaveCount() const {
    return static_cast<int>(
        std::ranges::count_if(slaveBoards, [](const auto& slave) { return slave->IsActive(); }));
}

int OBSorrelinKenoBoard::GetBorderIndex(int picks, int hitCount) const {
    if (hitCount < 1 || picks < KenoGame::instance->minimumPicks) return 0;
    return GetTables().border.at(static_cast<size_t>(picks - 1)).at(static_cast<size_t>(hitCount - 1));
}

engine::Color OBSorrelinKenoBoard::GetBorderOverlayColor(int picks, int hitCount) const {
    return borderOverlayColors.at(static_cast<size_t>(GetBorderIndex(picks, hitCount)));
}

bool OBSorrelinKenoBoard::GetBorderSparkleState(int picks, int hitCount) const {
    if (hitCount < 1) return false;
    const int fewest = GetTables().sparkle.at(static_cast<size_t>(picks - 1));
    return fewest > 0 && hitCount >= fewest;
}

void OBSorrelinKenoBoard::OnPicked(KenoBoardValue& spot) {
    KenoBoard::OnPicked(spot);
    OnValuePicked.Raise(spot.number, spot.IsPicked());
}

void OBSorrelinKenoBoard::OnChosenDrawn(int number) {
    Instance<OBSorrelinKenoGame>()->GetDrawnBoard().DrawValue(
        number, OBSorrelinKenoDrawAnimation::IsSkippingAnimations());
    if (hits != face->NumHits()) Hit(number);
}

void OBSorrelinKenoBoard::EraseAllHits() {
    KenoBoard::EraseAllHits();
    face->EraseAllHits();
    // Free games are played on the main board alone, and the small ones keep what led to them.
    if (KenoGameStateManager::instance->isPlayingBonusRound) return;
    for (const auto& slave : slaveBoards) slave->GetFace().EraseAllHits();
}

void OBSorrelinKenoBoard::StartPulseHits() const {
    for (BoardFace* playing : GetPlayingFaces()) playing->StartPulseHits();
}

void OBSorrelinKenoBoard::FocusBoard() {
    if (!KenoGameStateManager::IsPicking()) return;
    UnFocusBoards();
    ShadeAllBut({face.Get()}, closerLook);
}

void OBSorrelinKenoBoard::FocusSlaveBoard(int index) {
    const OBSorrelinKenoSlaveBoard& slave = *slaveBoards.at(static_cast<size_t>(index));
    if (KenoGameStateManager::IsPicking() && slave.IsActive() && !slave.IsFocused())
        FocusSlaveBoard(index, true);
}

void OBSorrelinKenoBoard::FocusSlaveBoard(int index, bool shadeOthers) {
    UnFocusBoards();
    OBSorrelinKenoSlaveBoard& slave = *slaveBoards.at(static_cast<size_t>(index));
    slave.Focus(true);
    if (shadeOthers) ShadeAllBut({&slave.GetFace()}, closerLook);
}

void OBSorrelinKenoBoard::HighlightSelectedBoards(const std::vector<BoardFace*>& selected) {
    // While the player is taking a closer look at a board, that one stays lit.
    if (!unfocusing.IsWaiting()) ShadeAllBut(selected, 2);
}

void OBSorrelinKenoBoard::ShadeAllBut(const std::vector<BoardFace*>& lit, double seconds) {
    for (BoardFace* playing : GetPlayingFaces())
        playing->Shade(enableBoardShade && std::ranges::find(lit, playing) == lit.end());
    unfocusing = After(seconds, [this] { UnFocusBoards(); });
}

void OBSorrelinKenoBoard::UnFocusBoards() {
    unfocusing.Cancel();
    face->Shade(false);
    for (const auto& slave : slaveBoards) {
        slave->Focus(false);
        slave->GetFace().Shade(false);
    }
}

}  // namespace casino::keno
