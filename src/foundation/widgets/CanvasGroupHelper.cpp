#include "foundation/widgets/CanvasGroupHelper.h"

namespace casino {

REGISTER_COMPONENT(CanvasGroupHelper);

void CanvasGroupHelper::SetShown(bool isShown) {
    Object().alpha = isShown ? 1 : 0;
    Object().isInteractable = Object().blocksTouches = isShown;
}

}  // namespace casino
