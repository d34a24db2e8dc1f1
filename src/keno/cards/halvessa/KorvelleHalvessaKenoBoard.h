// The game board, which takes on another look for the free games.
#pragma once

#include <string>

#include "engine/ui/Picture.h"
#include "keno/cards/displays/KorvelleKenoBoard.h"
#include "keno/features/FreeGamesLook.h"

namespace casino::keno {

class KorvelleHalvessaKenoBoard : public KorvelleKenoBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    // The last ball of a paid draw has the game's own sound, if it earns free games.
    void PlayHitSound(int number) override;

private:
    void ShowBonusLook(bool isBonus);

    FreeGamesLook freeGamesLook;
    engine::Ref<engine::Picture> background;
    std::string defaultBackground, defaultBackgroundBonus;
};

}  // namespace casino::keno
