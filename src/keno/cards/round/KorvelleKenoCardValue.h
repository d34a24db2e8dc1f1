// One of the eighty numbers of a card: whether it is picked there, and whether the card has seen it drawn.
#pragma once

namespace casino::keno {

struct KorvelleKenoCardValue {
    bool Picked = false;
    bool Drawn = false;

    bool IsHit() const { return Picked && Drawn; }
};

}  // namespace casino::keno
