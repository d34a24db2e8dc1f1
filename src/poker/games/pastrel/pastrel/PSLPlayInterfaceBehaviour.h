// Pastrel's play bar. The deal has a sound, and the help can also be read while cards are being held.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class PSLPlayInterfaceBehaviour : public PlayScreenInterfaceBehaviour {
public:
    void Deal() override;

protected:
    void EnableDrawButton() override;
    void ReallyDraw() override;
};

}  // namespace casino::poker
