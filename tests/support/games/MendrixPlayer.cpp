#include <bit>
#include <unordered_map>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/mendrix/MendrixRules.h"
#include "poker/paytables/PaytableValues.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// What bonus hands win on average. Round two holds more cards than were dealt, which HoldWorth cannot weigh.
class RoyalHunt {
public:
    RoyalHunt(const HoldWorth& rows, const Paytable& table)
        : worth(rows), isWild(AreDeucesWild(table.GetGameType())) {
        for (const HandResultType result : worth.Results()) pays[result] = MendrixBonusPay(table, result);
    }

    // One hand of each round, together.
    double After(const HoldWorth::Deal& deal) {
        const auto suit = ChooseRoyalSuit(std::vector<Card>(deal.cards.begin(), deal.cards.end()), isWild);
        if (!suit) return 0;
        Set dealt = 0, royals = 0;
        for (const int card : deal.cards) dealt |= Set{1} << card;
        using enum Card::Value;
        for (const Card::Value value : {Ten, Jack, Queen, King, Ace})
            royals |= Set{1} << Card(value, *suit).ToEval();
        const Set held = dealt & royals, dead = dealt & ~royals, missing = royals & ~dealt;
        if (missing == 0) return 0;
        const int draws = std::popcount(missing);
        double win = Drawing(held, dead);
        ForSubsets(missing, [&](Set found) {
            win += Ways(47 - draws, draws - std::popcount(found)) / Ways(47, draws) *
                   Drawing(held | found, dead);
        });
        return win;
    }

private:
    using Set = uint64_t;  // a bit for each card

    static double Ways(int from, int taken) { return static_cast<double>(choose[from][taken]); }
    static void ForSubsets(Set all, const auto& visit) {
        for (Set part = all; part != 0; part = (part - 1) & all) visit(part);
        visit(Set{0});
    }

    double Drawing(Set held, Set dead) {
        double sum = 0;
        ForSubsets(dead,
                   [&](Set part) { sum += (std::popcount(part) % 2 ? -1 : 1) * PaidWith(held | part); });
        return sum / Ways(cardsInPack - std::popcount(held | dead), handSize - std::popcount(held));
    }

    // The pays of all final hands that contain these cards.
    double PaidWith(Set cards) {
        const int open = handSize - std::popcount(cards);
        if (open < 0) return 0;
        if (open == 0) {
            std::array<int, handSize> codes;
            for (int& code : codes) code = std::countr_zero(std::exchange(cards, cards & (cards - 1)));
            return pays[worth.ResultOf(codes)];
        }
        if (const auto known = sums.find(cards); known != sums.end()) return known->second;
        double sum = 0;
        for (int card = 0; card < cardsInPack; ++card)
            if (!(cards >> card & 1)) sum += PaidWith(cards | Set{1} << card);
        return sums[cards] = sum / open;
    }

    const HoldWorth& worth;
    bool isWild;
    Chances pays;
    std::unordered_map<Set, double> sums;
};

class MendrixPlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("Js Qs Ks Jh 4c"); }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        RoyalHunt hunt(Worth(), Table());
        return PokerPlayer::WorkOutReturn() +
               ReturnOf(Worth().Average([&](const HoldWorth::Deal& deal) { return hunt.After(deal); }));
    }
};

REGISTER_PLAYER(MendrixPlayer, Game::Mendrix);

}  // namespace
}  // namespace casino::poker
