// Obrelle's play bar. Its scene leaves the pays button out, since the pays are always in view.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class OBR_PlayScreenInterfaceBehaviour : public PlayScreenInterfaceBehaviour {};

}  // namespace casino::poker
