// Ulvarde's rules: with the bonus bet, a good deal has copies of the card that it lacks shuffled into every
// pack, and rows pay for what only such a pack can give.
#pragma once

#include <optional>
#include <span>

#include "poker/cards/Card.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

struct BonusCards {
    Card card;
    int count = 0;
    bool isOfAnySuit = false;  // the deal has all four, and chance chooses one
};

// What a deal earns, given its evaluation codes. Nothing if it earns no copies.
std::optional<BonusCards> BonusCardsFor(std::span<const int, 5> dealt, GameType type);

// Ulvarde's pay table. Its bonus rows are the plain ones, a few of them raised, with five of a kind and the
// baby royal added.
class UlvardePaytable : public Paytable {
protected:
    void SetValues() override;
};

}  // namespace casino::poker
