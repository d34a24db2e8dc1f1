// Holds for the copies in the pack.
#include <bit>

#include "poker/cards/Choose.h"
#include "poker/cards/HandResults.h"
#include "poker/cards/RowFinder.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/rows/ulvarde/UlvardeBonusFeature.h"
#include "poker/games/rows/ulvarde/UlvardeRules.h"
#include "poker/paytables/PaytableValues.h"
#include "support/BestHoldPlayer.h"

namespace casino::poker {

namespace {

class UlvardePlayer : public BestHoldPlayer {
    void ForceFeature() override { ForceDeal("7c 7d 7h Ks 3c"); }
    bool IsFeatureSeen() override { return UlvardeBonusFeature::instance->BonusDraw(); }

    void Weigh(HoldWorth& worth) override {
        PokerPlayer::Weigh(worth);
        std::vector<Category> categories;
        pays.clear();
        for (const PaytableValue& row : RowsInForce()) {
            categories.push_back(FindHandResult(row.eval)->category);
            pays.push_back(PayFor(row.eval));
        }
        pays.push_back(0);
        finder.emplace(std::move(categories), AreDeucesWild(Table().GetGameType()) ? deucesWild : noWilds);
    }

    // A draw takes some number of copies, and its other cards from the 47 that the deal has left.
    HoldWorth::Choice BestHold(HoldWorth::Cards dealt) override {
        const HoldWorth::Worths plain = Worth().Of(dealt);
        const std::optional<BonusCards> copies = BonusCardsFor(dealt, Table().GetGameType());
        if (!copies || !BettingSystem::instance->EveryHandHasBonus()) return HoldWorth::BestOf(plain);

        std::vector<int> left;
        for (int code = 0; code < cardsInPack; ++code)
            if (std::ranges::count(dealt, code) == 0) left.push_back(code);
        const int copy = copies->card.ToEval();
        const HoldWorth::Hold earners = Earners(dealt, copy);
        HoldWorth::Worths worths{};
        for (HoldWorth::Hold hold = 0; hold < HoldWorth::holdCount; ++hold) {
            if ((hold & earners) != earners) continue;
            std::array<int, handSize> hand;
            int held = 0;
            for (int slot = 0; slot < handSize; ++slot)
                if (hold >> slot & 1) hand[held++] = dealt[slot];
            const int drawn = handSize - held;
            double sum = plain[hold] * choose[left.size()][drawn];
            for (int taken = 1; taken <= std::min(drawn, copies->count); ++taken) {
                hand[held + taken - 1] = copy;
                sum += choose[copies->count][taken] * PayOfAllDraws(hand, held + taken, left);
            }
            double draws = 0;
            for (int taken = 0; taken <= drawn; ++taken)
                draws += choose[copies->count][taken] * choose[left.size()][drawn - taken];
            worths[hold] = sum / draws;
        }
        return HoldWorth::BestOf(worths);
    }

    // The cards that have earned the copies, which are always worth keeping: those alike, or four to a royal.
    static HoldWorth::Hold Earners(HoldWorth::Cards dealt, int copy) {
        HoldWorth::Hold alike = 0, royal = 0;
        for (int slot = 0; slot < handSize; ++slot) {
            if (dealt[slot] % ranksInSuit == copy % ranksInSuit) alike |= 1u << slot;
            if (dealt[slot] / ranksInSuit == copy / ranksInSuit && dealt[slot] % ranksInSuit >= C_T)
                royal |= 1u << slot;
        }
        return std::popcount(alike) >= 2 ? alike : royal;
    }

    double PayOfAllDraws(std::array<int, handSize>& hand, int filled, std::span<const int> left) {
        if (filled == handSize) return pays[finder->Find(hand)];
        double sum = 0;
        for (size_t index = 0; index < left.size(); ++index) {
            hand[filled] = left[index];
            sum += PayOfAllDraws(hand, filled + 1, left.subspan(index + 1));
        }
        return sum;
    }

    std::optional<RowFinder> finder;
    std::vector<int> pays;  // by row, then 0 for none
};

REGISTER_PLAYER(UlvardePlayer, Game::Ulvarde);

}  // namespace

}  // namespace casino::poker
