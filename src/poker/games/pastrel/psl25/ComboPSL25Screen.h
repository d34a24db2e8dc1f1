// Pastrel's play bar with a turbo switch, which is remembered, in place of the four speeds.
#pragma once

#include "poker/games/pastrel/pastrel/PSLPlayInterfaceBehaviour.h"

namespace casino::poker {

class ComboPSL25Screen : public PSLPlayInterfaceBehaviour {
public:
    ComboPSL25Screen() { savesTurbo = true; }
};

}  // namespace casino::poker
