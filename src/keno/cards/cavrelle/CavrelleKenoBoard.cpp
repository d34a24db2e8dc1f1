#include "keno/cards/cavrelle/CavrelleKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoBoard);

void CavrelleKenoBoard::AddPick(KorvelleKenoBoardValue::Marks& marks, const KorvelleKenoCard& card) const {
    KorvelleKenoBoardValue::Badge& badge = marks.badges.front();
    badge = BadgeOf(card);
    if (std::exchange(marks.isPicked, true)) badge = {badge.picture, '+', sharedColor};
    marks.color = badge.color;
}

}  // namespace casino::keno
