#include "keno/boards/halvessa/HalvessaBoardFace.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/SpotLook.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaBoardFace);

void HalvessaBoardFace::Describe(engine::Fields& fields) {
    BoardFace::Describe(fields);
    fields("scarab", scarab)("badge", badge);
}

void HalvessaBoardFace::DrawValue(int number, bool silent) {
    if (!FreeGames::instance->IsBonusRound()) record.Note(number);
    BoardFace::DrawValue(number, silent);
}

void HalvessaBoardFace::PlayDrawnSound(const KenoBoardValue& spot) const {
    if (!FreeGames::instance->IsBonusRound()) return BoardFace::PlayDrawnSound(spot);
    spot.IsPicked() ? KenoAudio::Hit(NumHits(), spot.GetLook()->hitSound)
                    : KenoAudio::Miss(spot.GetLook()->missSound);
}

void HalvessaBoardFace::EraseAllHits() {
    BoardFace::EraseAllHits();
    scarab->SetActive(false);
    badge->Hide();
    if (!FreeGames::instance->IsBonusRound()) record.Clear();
}

void HalvessaBoardFace::DisplayScarab() {
    engine::SceneObject& spot = GetValue(record.Last()).Object();
    spot.SetIndex(-1);
    scarab->SetParent(&spot);
    scarab->SetActive(true);
}

void HalvessaBoardFace::ShowBonusEligible(bool animate) {
    if (EligibleForBonus()) animate ? badge->Blink() : badge->Pop();
}

void HalvessaBoardFace::ShowPreBonusBoard() {
    const std::vector<int> numbers = record.Numbers();
    EraseAllHits();
    for (const int number : numbers) DrawValue(number, true);
    DisplayScarab();
}

}  // namespace casino::keno
