#include "keno/single/halvessa/HalvessaKenoBoard.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaKenoBoard);

void HalvessaKenoBoard::Describe(engine::Fields& fields) {
    KenoBoard::Describe(fields);
    freeGamesLook.Describe(fields);
    fields("scarab", scarab)("scarabNotification", scarabNotification);
    fields("picture", defaultBackground)("bonusPicture", defaultBackgroundBonus);
}

void HalvessaKenoBoard::OnEnable() {
    KenoBoard::OnEnable();
    Listen(FreeGames::OnFirstAnimationEnded, [this] { ShowBonus(true); });
    Listen(FreeGames::OnFinalAnimationEnded, [this] {
        ShowBonus(false);
        ShowPreBonusBoard();
    });
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, [this] {
        if (!FreeGames::instance->IsBonusRound()) preBonusBoard.Clear();
    });
}

void HalvessaKenoBoard::OnChosenDrawn(int number) {
    if (!FreeGames::instance->IsBonusRound()) preBonusBoard.Note(number);
    KenoBoard::OnChosenDrawn(number);
}

void HalvessaKenoBoard::PlayHitSound(int number) {
    // The last ball of a paid round has a sound of its own, or none.
    if (FreeGames::instance->IsBonusRound() || preBonusBoard.Count() < KenoGame::instance->numDrawnNumbers)
        KenoBoard::PlayHitSound(number);
}

void HalvessaKenoBoard::EraseAllHits() {
    KenoBoard::EraseAllHits();
    scarab->SetActive(false);
    scarabNotification->SetActive(false);
}

void HalvessaKenoBoard::SpawnScarab() {
    engine::SceneObject& spot = GetBoardValue(preBonusBoard.Last())->Object();
    spot.SetIndex(-1);
    scarab->SetParent(&spot);
    scarab->SetActive(true);
    scarabNotification->SetActive(true);
}

void HalvessaKenoBoard::ShowBonus(bool isBonus) {
    freeGamesLook.Show(*this, isBonus);
    Need<engine::Picture>().SetName(isBonus ? defaultBackgroundBonus : defaultBackground);
}

void HalvessaKenoBoard::ShowPreBonusBoard() {
    EraseAllHits();
    for (const int number : preBonusBoard.Numbers()) {
        GetBoardValue(number)->SetHit(true);
        if (IsChosenAHit(number)) Hit(number);
    }
    KenoDrawAnimation::instance->ShowAgain(preBonusBoard.Numbers());
    SpawnScarab();
}

}  // namespace casino::keno
