#include "keno/core/KenoBoardValue.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/SpotLook.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoBoardValue);

void KenoBoardValue::Describe(engine::Fields& fields) {
    fields("number", number)("pickBadge", pickBadge)("numberLabel", numberLabel);
}

void KenoBoardValue::OnWake() {
    place = Object().Index();
    board = Object().GetInParents<KenoBoard>();
    if (!look) look = Object().GetInParents<SpotLook>();
    pickButton = Get<engine::Button>();
    if (pickButton) pickButton->NeedRing();
    background = Need<engine::Picture>();
    if (numberLabel) numberLabel->SetText(std::to_string(number));
}

void KenoBoardValue::OnEnable() {
    if (pickButton)
        Listen(pickButton->OnClick, [this] {
            engine::TheInput().CountAsOneTap();
            OnButtonPressed();
        });
    ShowLook();
}

void KenoBoardValue::OnButtonPressed() {
    if (!board || !board->IsUnpickValid()) return;
    if (!isPicked && !board->IsPickValid()) return KenoBoard::OnPickRefused.Raise();
    Pick(!isPicked, false);
    board->OnPickPressed(*this);
}

void KenoBoardValue::Pick(bool doPick, bool silent) {
    const bool hasChanged = isPicked != doPick;
    isPicked = doPick;
    ShowLook();
    if (!hasChanged) return;
    if (!silent) KenoAudio::Pick();
    if (board) board->OnPicked(*this);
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
    if (board) board->ShowSparks(*this);
    Object().SetIndex(-1);
    engine::Punch(Object(), 0.3f, 0.45f);
}

void KenoBoardValue::SetLook(SpotLook* newLook) {
    look = newLook ? newLook : Object().GetInParents<SpotLook>();
    ShowLook();
}

void KenoBoardValue::ShowLook() {
    if (look && background) look->Show(*background, numberLabel.Get(), isPicked, isHit);
    if (!pickBadge) return;
    if (look && !look->badge.empty()) pickBadge->Need<engine::Picture>().SetName(look->badge);
    pickBadge->SetActive(isPicked);
}

void KenoBoardValue::ShowNumber(bool shown) {
    if (numberLabel) numberLabel->Object().SetActive(shown);
}

void KenoBoardValue::SetPicking(bool enabled) {
    if (pickButton) pickButton->SetInteractable(enabled);
}

}  // namespace casino::keno
