#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornKenoAudio);

}  // namespace casino::keno
