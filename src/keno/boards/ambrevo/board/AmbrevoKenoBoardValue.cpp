#include "keno/boards/ambrevo/board/AmbrevoKenoBoardValue.h"

#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoBoardValue);

void AmbrevoKenoBoardValue::OnButtonPressed() {
    Object().GetInParents<AmbrevoKenoBoard>()->OnPickPressed(*this);
}

}  // namespace casino::keno
