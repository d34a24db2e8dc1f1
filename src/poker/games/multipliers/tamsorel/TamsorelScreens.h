// Tamsorel's play bar and pay table, which can be opened in the middle of a round.
#pragma once

#include "poker/features/pays/JandroveSeePays.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class TamsorelPlayScreen : public PlayScreenInterfaceBehaviour {
protected:
    void DisableMoreGamesButtons() override;
};

class TamsorelSeePays : public JandroveSeePays {
public:
    // A round that is under way goes on behind it.
    void Open() override;
};

}  // namespace casino::poker
