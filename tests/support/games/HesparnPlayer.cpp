#include <bit>
#include <map>

#include "foundation/Instance.h"
#include "poker/cards/Choose.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/bonuses/hesparn/HesparnEvalManager.h"
#include "poker/games/bonuses/hesparn/HesparnMagicTable.h"
#include "poker/games/bonuses/hesparn/HesparnManager.h"
#include "poker/paytables/CardSets.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// What each hold is worth when a given number of cards are natural, and the others magic.
class MagicWorth {
public:
    using Set = CardSets::Set;

    MagicWorth(int naturals, const std::function<double(Set)>& pay) : naturals(naturals) {
        std::vector<double> payOfKind;
        for (const CardSets::Kind& kind : sets.kinds[naturals]) payOfKind.push_back(pay(kind.example));
        paidWith[naturals] = std::move(payOfKind);
        // A final hand is reached from a smaller set once through each card that the set lacks.
        for (int size = naturals - 1; size >= 0; --size)
            for (const CardSets::Kind& kind : sets.kinds[size]) {
                double sum = 0;
                for (Set card = 1; card < Set{1} << cardsInPack; card <<= 1)
                    if (!(kind.example & card)) sum += PaidWith(kind.example | card);
                paidWith[size].push_back(sum / (naturals - size));
            }
    }

    // The cards to keep, and the average pay then.
    std::pair<Set, double> Best(Set dealt) const {
        std::pair<Set, double> best{0, -1};
        for (Set held = dealt;; held = (held - 1) & dealt) {
            if (const double worth = WorthOf(held, dealt ^ held); worth > best.second) best = {held, worth};
            if (held == 0) return best;
        }
    }

    double Average() const {
        double sum = 0;
        for (const CardSets::Kind& kind : sets.kinds[naturals]) sum += kind.count * Best(kind.example).second;
        return sum / static_cast<double>(choose[cardsInPack][naturals]);
    }

private:
    double PaidWith(Set set) const {
        const int size = std::popcount(set);
        return paidWith[size][sets.kindAt[size][CardSets::PlaceOf(set)]];
    }

    // By inclusion and exclusion: the final hands with the held cards and none of the discarded ones.
    double WorthOf(Set held, Set discarded) const {
        double sum = PaidWith(held);
        for (Set some = discarded; some != 0; some = (some - 1) & discarded)
            sum += (std::popcount(some) % 2 ? -1 : 1) * PaidWith(held | some);
        return sum / static_cast<double>(choose[cardsInPack - naturals][std::popcount(discarded)]);
    }

    const CardSets& sets = CardSets::Of(cardsInPack, HoldWorth::Suits::Alike);
    int naturals;
    // By size and kind of a set: the pays of all hands that contain it.
    std::array<std::vector<double>, handSize> paidWith;
};

class HesparnPlayer : public PokerPlayer {
    void ForceFeature() override {
        ForceDeal("9c 9d 4s");
        HesparnManager::instance->debugNumberOfMagics.Force(2);
    }

    bool IsFeatureSeen() override { return HesparnManager::instance->NumberOfMagicCards() > 0; }

    HoldWorth::Hold ChooseHold() override {
        const int naturals = HesparnManager::instance->FirstMagicSlot();
        if (naturals == handSize) return PokerPlayer::ChooseHold();
        const std::array<int, 5> cards = DealtCards();
        MagicWorth::Set dealt = 0;
        for (int slot = 0; slot < naturals; ++slot) dealt |= MagicWorth::Set{1} << cards[slot];
        const MagicWorth::Set held = WorthWith(naturals).Best(dealt).first;
        HoldWorth::Hold hold = 0;
        for (int slot = 0; slot < naturals; ++slot) hold |= (held >> cards[slot] & 1) << slot;
        return hold;
    }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const HesparnMagicTable& odds = HesparnMagicTable::Of(Table().family);
        double credits = odds.ChanceOf(0) * Worth().Average();
        for (int magic = 1; magic <= HesparnMagicTable::mostMagicCards; ++magic)
            credits += odds.ChanceOf(magic) * WorthWith(handSize - magic).Average();
        return ReturnOf(credits);
    }

    const MagicWorth& WorthWith(int naturals) {
        const auto pay = [&](MagicWorth::Set set) {
            const Card magic(JOKER);
            MagicHand hand{magic, magic, magic, magic, magic};
            for (int slot = 0; slot < naturals; ++slot) hand[slot] = Card(CardSets::CardsOf(set)[slot]);
            hand = Instance<HesparnEvalManager>()->Mapped(hand);
            if (IsMagic(hand.back())) return 0;
            std::array<int, handSize> codes;
            std::ranges::transform(hand, codes.begin(), [](const Card& card) { return card.ToEval(); });
            return PayFor(Worth().ResultOf(codes));
        };
        return worths.try_emplace({Table().family, naturals}, naturals, pay).first->second;
    }

    std::map<std::pair<GameFamily, int>, MagicWorth> worths;
};

REGISTER_PLAYER(HesparnPlayer, Game::Hesparn);

}  // namespace
}  // namespace casino::poker
