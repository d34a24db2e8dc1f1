// One of Wintrebe's pay tables, which also knows how often the feature comes and what it deals. Cards are
// evaluation codes.
#pragma once

#include <optional>

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class WintrebeCustomPaytable : public Paytable {
public:
    using Cards = std::array<int, 5>;

    // Null before one is active.
    static const WintrebeCustomPaytable* Active();

    int BonusTrigger() const;
    // The map's card for these four. Where its entry is missing or wrong, the card that pays most.
    int FifthCardFor(const std::array<int, 4>& four) const;
    // The best of three hands, each of four random cards and their fifth.
    Cards GetDealCards() const;
    // Up to four given cards, then random ones, then their fifth.
    Cards GetDealCardsWithPicked(std::span<const int> picked) const;

    mutable std::optional<std::string> map;  // see WintrebeTables.h; read when first needed

protected:
    void SetValues() override;
};

}  // namespace casino::poker
