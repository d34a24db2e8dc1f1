#include "poker/games/plain/obrelle/OBR_SplitHandInterfaceBehaviour.h"

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_SplitHandInterfaceBehaviour);

void OBR_SplitHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    Send<PublicMessage::OBR_FlagBlinking>(true);
    Send<PublicMessage::OBR_WinningRow>(result);
    StandardSplitHandInterfaceBehaviour::ShowStandardEvaluation(result);
}

void OBR_SplitHandInterfaceBehaviour::HideHandIndicator() {
    StandardSplitHandInterfaceBehaviour::HideHandIndicator();
    Send<PublicMessage::OBR_FlagBlinking>(false);
    Send<PublicMessage::OBR_WinningRow>(HandResultType::Nothing);
}

}  // namespace casino::poker
