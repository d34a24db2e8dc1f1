#include "keno/cards/psl/PSLKenoDecorations.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoFlasher);
REGISTER_COMPONENT(PSLKenoStretcher);

PSLKenoFlasher::PSLKenoFlasher() {
    firstTime = secondTime = 1;
    blinks = true;
}

void PSLKenoStretcher::Describe(engine::Fields& fields) {
    fields("object", stretchObject)("rate", stretchRate)("delay", stretchDelay);
}

void PSLKenoStretcher::OnStart() {
    if (!stretchObject) return;
    engine::ScaleTo(*stretchObject, {1.25f, 1}, stretchRate)
        .Ease(engine::Ease::Linear)
        .Delay(stretchDelay)
        .Loop(0, true);
}

}  // namespace casino::keno
