#include "keno/core/KenoBoardValue.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

void KenoBoardValue::Describe(engine::Fields& fields) {
    fields("number", number)("pickBadge", pickBadge)("numberLabel", numberLabel);
}

void KenoBoardValue::OnWake() {
    pickButton = Need<engine::Button>();
    background = Need<engine::Picture>();
    if (numberLabel) numberLabel->SetText(std::to_string(number));
}

void KenoBoardValue::OnEnable() {
    Listen(pickButton->OnClick, &KenoBoardValue::OnButtonPressed);
    ShowLook();
}

void KenoBoardValue::OnButtonPressed() {
    KenoBoard& board = *KenoBoard::instance;
    if (isPicked ? !board.IsUnpickValid() : !board.IsPickValid()) return;
    Pick(!isPicked, false);
    board.OnPickPressed(*this);
}

void KenoBoardValue::Pick(bool doPick, bool silent) {
    const bool hasChanged = isPicked != doPick;
    isPicked = doPick;
    ShowLook();
    if (!hasChanged) return;
    if (!silent) KenoAudio::Pick();
    KenoBoard::instance->OnPicked(*this);
}

void KenoBoardValue::SetHit(bool hit) {
    const bool isNew = hit && !isHit;
    isHit = hit;
    ShowLook();
    if (isNew && isPicked) engine::Punch(Object(), 0.35f, 0.45f);
}

void KenoBoardValue::ShowLook() {
    if (!KenoBoard::instance) return;
    const size_t look = (isPicked ? 1u : 0u) + (isHit ? 2u : 0u);
    background->SetName(KenoBoard::instance->SpotPicture(look));
    if (numberLabel) numberLabel->SetColor(KenoBoard::instance->NumberColor(look));
    if (pickBadge) pickBadge->SetActive(isPicked);
}

void KenoBoardValue::SetPicking(bool enabled) { pickButton->SetInteractable(enabled); }

}  // namespace casino::keno
