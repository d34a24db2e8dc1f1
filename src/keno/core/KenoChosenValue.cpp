#include "keno/core/KenoChosenValue.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoChosenValue);

namespace {

constexpr std::string_view plainPicture = "keno/ball";

}  // namespace

void KenoChosenValue::Describe(engine::Fields& fields) {
    fields("valueText", valueText)("image", image);
    fields("textColor", textColor)("hitTextColor", hitTextColor)("unknownColor", unknownColor);
}

void KenoChosenValue::Init(int value, engine::Vec2 target, float duration) {
    ShowNumber(value, KenoBoard::instance->IsChosenAHit(value));
    MoveToFinalPosition(target, duration);
}

void KenoChosenValue::ShowNumber(int value, bool hit) {
    isHit = hit;
    if (image) image->SetName(isHit ? "keno/ball-hit" : plainPicture);
    if (!valueText) return;
    valueText->SetText(std::to_string(value));
    valueText->SetColor(isHit ? hitTextColor : textColor);
}

void KenoChosenValue::ShowUnknown(std::string_view text, std::string_view otherPicture) {
    isHit = false;
    if (image) image->SetName(otherPicture.empty() ? plainPicture : otherPicture);
    if (!valueText) return;
    valueText->SetText(text);
    valueText->SetColor(unknownColor);
}

void KenoChosenValue::MoveToFinalPosition(engine::Vec2 target, float duration) {
    engine::MovePositionTo(Object(), target, duration).Ease(engine::Ease::InCircular).OnDone([this] {
        Land();
    });
    engine::RotateTo(Object(), 0, duration);
}

// The flight ends at full speed: it is the jolt on landing that gives the ball its weight.
void KenoChosenValue::Land() { engine::Punch(Object(), isHit ? 0.4f : -0.25f, 0.35f); }

}  // namespace casino::keno
