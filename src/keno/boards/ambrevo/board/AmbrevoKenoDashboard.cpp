#include "keno/boards/ambrevo/board/AmbrevoKenoDashboard.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoDashboard);

void AmbrevoKenoDashboard::Describe(engine::Fields& fields) {
    fields("board", board)("boardTransform", boardTransform);
    fields("panel", panel)("openPlace", openPlace);
    fields("clearButton", clearButton)("autopickButton", autopickButton);
    fields("exitButton", exitButton)("expandButton", expandButton);
}

void AmbrevoKenoDashboard::OnEnable() {
    Listen(expandButton->OnClick, [this] { Instance<AmbrevoKenoMainBoard>()->OnBoardButtonPressed(*board); });
    Listen(clearButton->OnClick, [this] { board->EraseAllPicks(); });
    Listen(autopickButton->OnClick, [this] { board->QuickPick(); });
    Listen(exitButton->OnClick, &AmbrevoKenoDashboard::Hide);
}

void AmbrevoKenoDashboard::AllowTouch(bool allowed) const { expandButton->SetInteractable(allowed); }

void AmbrevoKenoDashboard::SetVisible(bool visible) {
    if (visible == panel->IsSwitchedOn()) return;
    panel->SetActive(visible);
    expandButton->Object().SetActive(!visible);
    board->SetPicking(visible);
    for (const auto& other : AmbrevoKenoMainBoard::GetBoards()) {
        // The other boards of its half lie under the open one.
        const AmbrevoKenoDashboard& theirs = other->GetDashboard();
        if (theirs.openPlace->at == openPlace->at) theirs.AllowTouch(!visible);
    }
    if (visible) Object().SetIndex(-1);
    constexpr float seconds = 0.2f, openScale = 2;
    engine::ScaleTo(*boardTransform, visible ? openScale : 1, seconds).Ease(engine::Ease::OutCubic);
    engine::MovePositionTo(*boardTransform, visible ? openPlace->Position() : closedPosition, seconds)
        .Ease(engine::Ease::OutCubic);
}

}  // namespace casino::keno
