// The board of the game with free games. It marks the last ball with the scarab, turns to gold for the free
// games, and afterwards shows again the round that earned them.
#pragma once

#include "engine/ui/Picture.h"
#include "keno/core/KenoBoard.h"
#include "keno/features/DrawRecord.h"
#include "keno/features/FreeGamesLook.h"

namespace casino::keno {

class HalvessaKenoBoard : public KenoBoard {
public:
    void EraseAllHits() override;
    bool IsLastBallAHit() const { return IsChosenAHit(preBonusBoard.Last()); }
    void SpawnScarab();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnChosenDrawn(int number) override;
    void PlayHitSound(int number) override;

private:
    void ShowBonus(bool isBonus);
    void ShowPreBonusBoard();

    engine::Ref<engine::SceneObject> scarab, scarabNotification;
    FreeGamesLook freeGamesLook;
    std::string defaultBackground, defaultBackgroundBonus;
    DrawRecord preBonusBoard;
};

}  // namespace casino::keno
