#include "keno/core/KenoBoardValue.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoBoardValue);

void KenoBoardValue::Describe(engine::Fields& fields) {
    fields("number", number)("pickBadge", pickBadge)("numberLabel", numberLabel);
}

void KenoBoardValue::OnWake() {
    place = Object().Index();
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
    const bool hasChanged = isHit != hit;
    isHit = hit;
    ShowLook();
    if (!hasChanged) return;
    if (!isHit)
        Object().SetIndex(place);
    else if (isPicked)
        Shine();
    else
        engine::Punch(Object(), -0.12f, 0.3f);
}

void KenoBoardValue::Shine() {
    KenoBoard::instance->ShowSparks(*this);
    Object().SetIndex(-1);
    engine::Punch(Object(), 0.3f, 0.45f);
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
