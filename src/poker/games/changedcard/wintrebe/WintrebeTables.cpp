#include "poker/games/changedcard/wintrebe/WintrebeTables.h"

#include "poker/paytables/CardSets.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

std::span<const WintrebeTable> WintrebeTable::All() {
    using enum GameFamily;
    using enum HandResultType;
    const auto top = [](HandResultType result, int betFactor, int award) {
        return RowChange{{result, betFactor, award, true}};
    };
    static const std::vector<WintrebeTable> tables{
        {F0SF0, 1755, {top(FourOfAKind, 25, 250)}},
        {F1SF0, 1730, {top(FourOfAKind_234, 40, 250), top(FourOfAKind_5ThruK, 25, 250)}},
        {F2SF0, 1450},
        {F3SF1, 1570},
        {F4SF1, 1390},
        {F7SF1, 1150},
        {F9SF2, 1600, {top(StraightFlush, 9, 80), top(FiveK, 15, 200), top(RoyalFlush_Wild, 25, 250)}},
        {F10SF1,
         1580,
         {top(StraightFlush, 13, 100), top(FiveOfAKind_6ThruK, 20, 125), top(RoyalFlush_Wild, 25, 300)}},
    };
    return tables;
}

const WintrebeTable& WintrebeTable::Of(GameFamily family) {
    const auto table = std::ranges::find(All(), family, &WintrebeTable::family);
    if (table == All().end()) throw std::out_of_range("Wintrebe has no such pay table");
    return *table;
}

// Suits are alike, so each kind of hand is weighed once, and the best rank is sought once for each kind of
// four cards. That leaves four fifth cards to try for each entry, not 48.
std::string WintrebeTable::MakeMap() const {
    using Set = CardSets::Set;
    const HoldWorth worth(ChangedRows(GetPaytable(family), topAwards), GetGameType(family));
    const CardSets& sets = CardSets::Of(cardsInPack, HoldWorth::Suits::Alike);

    std::vector<double> worthOfKind;
    worth.ForEachDeal(
        [&](const HoldWorth::Deal& deal) { worthOfKind.push_back(worth.Best(deal.cards).worth); });
    const double* worths = worthOfKind.data();
    const std::uint32_t* kindAt = sets.kindAt[handSize].data();
    const auto bestFifth = [&](Set four, int first, int step) {
        int best = 0;
        double most = -1;
        for (int card = first; card < cardsInPack; card += step) {
            if (four >> card & 1) continue;
            if (const double value = worths[kindAt[CardSets::PlaceOf(four | Set{1} << card)]]; value > most) {
                most = value;
                best = card;
            }
        }
        return best;
    };

    std::vector<int> rankOfKind;
    for (const CardSets::Kind& kind : sets.kinds[4])
        rankOfKind.push_back(bestFifth(kind.example, 0, 1) % ranksInSuit);

    std::string map;
    for (int a = 0; a < cardsInPack; ++a)
        for (int b = a + 1; b < cardsInPack; ++b)
            for (int c = b + 1; c < cardsInPack; ++c)
                for (int d = c + 1; d < cardsInPack; ++d) {
                    const Set four = Set{1} << a | Set{1} << b | Set{1} << c | Set{1} << d;
                    const int rank = rankOfKind[sets.kindAt[4][CardSets::PlaceOf(four)]];
                    map += static_cast<char>(bestFifth(four, rank, ranksInSuit));
                }
    return map;
}

}  // namespace casino::poker
