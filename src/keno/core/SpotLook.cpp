#include "keno/core/SpotLook.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::keno {

REGISTER_COMPONENT(SpotLook);

void SpotLook::Describe(engine::Fields& fields) {
    fields("pictures", pictures)("tints", tints)("numberColors", numberColors)("badge", badge);
    fields("hitSound", hitSound)("missSound", missSound);
}

void SpotLook::Show(engine::Picture& background, engine::Label* number, bool isPicked, bool isHit) const {
    const size_t state = (isPicked ? 1u : 0u) + (isHit ? 2u : 0u);
    background.SetName(pictures.at(state));
    background.style.tint = tints.at(state);
    if (number) number->SetColor(numberColors.at(state));
}

}  // namespace casino::keno
