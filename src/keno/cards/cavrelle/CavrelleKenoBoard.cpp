#include "keno/cards/cavrelle/CavrelleKenoBoard.h"

#include "keno/core/KenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoBoard);

void CavrelleKenoBoard::AddPick(KorvelleKenoBoardValue::Marks& marks, const KorvelleKenoCard& card) const {
    KorvelleKenoBoardValue::Badge& badge = marks.badges.front();
    badge = BadgeOf(card);
    if (std::exchange(marks.isPicked, true)) badge = {badge.picture, '+', sharedColor};
    marks.color = badge.color;
}

// With twenty cards most balls are hits, and all from the sixth on would ring the same note.
void CavrelleKenoBoard::PlayHitSound(int) {
    constexpr std::array upAndDown{1, 2, 3, 4, 5, 6, 5, 4, 3, 2};
    KenoAudio::Hit(upAndDown[(Hits() - 1) % upAndDown.size()]);
}

}  // namespace casino::keno
