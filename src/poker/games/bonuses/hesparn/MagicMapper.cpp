#include "poker/games/bonuses/hesparn/MagicMapper.h"

#include <algorithm>
#include <ranges>
#include <span>
#include <vector>

#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

namespace {

constexpr int suitsInPack = 4;

int RankOfCard(const Card& card) { return card.ToEval(true); }
int SuitOfCard(const Card& card) { return card.ToEval() / ranksInSuit; }
Card CardWith(int rank, int suit) { return Card(suit % suitsInPack * ranksInSuit + rank); }

class MagicMapper {
public:
    MagicMapper(const MagicHand& dealt, bool areDeucesWild)
        : hand(dealt),
          next(static_cast<size_t>(std::ranges::find_if(dealt, IsMagic) - dealt.begin())),
          areDeucesWild(areDeucesWild) {
        for (const Card& card : std::span(dealt).first(next))
            if (!areDeucesWild || RankOfCard(card) != C_2) naturals.push_back(card);
        std::ranges::stable_sort(naturals, {}, RankOfCard);
    }

    MagicHand Map(HandResultType result) {
        using enum HandResultType;
        switch (result) {
            case RoyalFlush:
            case RoyalFlush_NoWild:
            case RoyalFlush_Wild:
                FillRanks({C_T, C_J, C_Q, C_K, C_A}, SuitOfCard(naturals.front()));
                break;
            case FourTwoPlusAce:
            case FourW:
                MakeFour(C_2);
                break;
            case FourOfAKind_AceKicker:
            case FourOfAKind_Aces:
                MakeFour(C_A);
                break;
            case FourOfAKind_234Kicker:
            case FourOfAKind_234:
                MakeFour(CommonestRank(C_2, C_4));
                break;
            case FourOfAKind_5ThruK:
                MakeFour(CommonestRank(C_5, C_K));
                break;
            case FourOfAKind:
                MakeFour(CommonestRank(C_2, C_A));
                break;
            case FiveK:
            case FiveOfAKind_Aces:
            case FiveOfAKind_3Thru5:
            case FiveOfAKind_6ThruK:
                FillSuits(RankOfCard(naturals.front()));
                FillSuits(C_2);
                break;
            case FullHouse:
                FillSuits(RankOfCard(naturals.back()));
                break;
            case Flush:
                FillRanks({C_A, C_2, C_3, C_4, C_5}, SuitOfCard(naturals.back()));
                break;
            case StraightFlush:
            case Straight:
                MakeStraight(result == Straight);
                break;
            case ThreeOfAKind:
                FillSuits(RankForThree());
                break;
            case JacksOrBetter:
                FillSuits(RankForPair());
                break;
            default:
                break;
        }
        return hand;
    }

private:
    bool IsDone() const { return next == hand.size(); }
    bool Has(const Card& card) const { return std::ranges::find(hand, card) != hand.end(); }
    auto CountOf(int rank) const { return std::ranges::count(hand, rank, RankOfCard); }

    void Add(const Card& card) {
        if (!IsDone() && !Has(card)) hand[next++] = card;
    }

    void FillSuits(int rank) {
        for (const int suit : {C_CLUB, C_SPADE, C_HEART, C_DIAM}) Add(CardWith(rank, suit));
    }

    // Fills up with the ranks that the hand lacks, in this order. suitStep 1 gives each the next suit.
    void FillRanks(const std::vector<int>& ranks, int suit, int suitStep = 0) {
        for (const int rank : ranks) {
            if (CountOf(rank) > 0) continue;
            Add(CardWith(rank, suit));
            suit += suitStep;
        }
    }

    // A fifth card that is still magic becomes a kicker.
    void MakeFour(int rank) {
        FillSuits(rank);
        Add(CardWith(rank == C_A ? C_2 : C_A, areDeucesWild ? C_CLUB : C_SPADE));
    }

    void MakeStraight(bool mixesSuits) {
        const Card &low = naturals.front(), &high = naturals.back();
        const int step = mixesSuits ? 1 : 0;
        if (const int from = RankOfCard(low); from >= C_T) {
            const int top = RankOfCard(high);
            FillRanks({top - 1, top - 2, top - 3, top - 4}, SuitOfCard(high), step);
        } else if (RankOfCard(high) != C_A) {
            FillRanks({from + 1, from + 2, from + 3, from + 4}, SuitOfCard(low), step);
        } else if (areDeucesWild) {
            FillRanks({C_3, C_4, C_5, C_2}, SuitOfCard(high), step);
        } else {
            FillRanks({C_2, C_3, C_4, C_5}, SuitOfCard(high), step);
        }
    }

    // Of equally common ranks, the ace or else the lowest.
    int CommonestRank(int lowest, int highest) const {
        int best = -1;
        for (const int rank : naturals | std::views::transform(RankOfCard))
            if (rank >= lowest && rank <= highest &&
                (CountOf(rank) > CountOf(best) || (rank == C_A && CountOf(rank) == CountOf(best))))
                best = rank;
        return best;
    }

    int RankForThree() const {
        if (const auto pair = std::ranges::adjacent_find(naturals, {}, RankOfCard); pair != naturals.end())
            return RankOfCard(*pair);
        for (const Card& card : naturals | std::views::reverse)
            if (card.IsHeld() && RankOfCard(card) != C_2) return RankOfCard(card);
        return RankOfCard(naturals.back());
    }

    int RankForPair() const {
        for (const Card& card : std::span(hand).first(next) | std::views::reverse)
            if (const int rank = RankOfCard(card); card.IsHeld() && rank >= C_J && rank <= C_K) return rank;
        return RankOfCard(naturals.back());
    }

    MagicHand hand;
    size_t next;  // the first card that is still magic
    bool areDeucesWild;
    std::vector<Card> naturals;  // those that are not wild, rising
};

}  // namespace

MagicHand MapMagicCards(const MagicHand& hand, HandResultType result, bool areDeucesWild) {
    return MagicMapper(hand, areDeucesWild).Map(result);
}

}  // namespace casino::poker
