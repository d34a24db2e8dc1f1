#include "keno/features/faldorn/FaldornPlusKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornPlusKenoAudio);

}  // namespace casino::keno
