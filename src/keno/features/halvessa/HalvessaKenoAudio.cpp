#include "keno/features/halvessa/HalvessaKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaKenoAudio);

}  // namespace casino::keno
