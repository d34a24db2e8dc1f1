#include "poker/games/bonuses/hesparn/HesparnEvalManager.h"

#include <algorithm>

#include "poker/framework/pays/Paytable.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(HesparnEvalManager);

// Wild cards can make both a straight flush and four of a kind: whichever pays more must be tried first.
void HesparnEvalManager::CreateEvaluationTables() {
    EvalManagerBehaviour::CreateEvaluationTables();
    auto row =
        std::ranges::find(EvaluationTable, HandResultType::StraightFlush, &EvaluationTableEntry::Result);
    for (; row + 1 < EvaluationTable.end() && row[1].iReturnValue >= row->iReturnValue; ++row)
        std::swap(row[0], row[1]);
}

void HesparnEvalManager::Evaluate(const EvaluationHand& H) {
    if (H.Cards.back() == JOKER) return Answer(H, HandResultType::Nothing);
    EvalManagerBehaviour::Evaluate(H);
}

HandResultType HesparnEvalManager::WildResultOf(const MagicHand& hand) {
    using enum HandResultType;
    std::array<int, cardsInHand> codes;
    std::ranges::transform(hand, codes.begin(), [](const Card& card) { return card.ToEval(); });
    const WildSet wilds = AreDeucesWild(activePaytable->GetGameType()) ? deucesWild | jokerWild : jokerWild;
    const HandResultType result = FindInTable(EvaluationTable, codes, wilds);

    const auto rankOf = [](const Card& card) { return card.ToEval(true); };
    const int lowest = rankOf(std::ranges::min(hand, {}, rankOf));
    if (result == FourOfAKind_5ThruK && std::ranges::count_if(hand, IsMagic) == 3 && lowest <= C_4)
        return FourOfAKind_234;
    // Magic cards become the real ones, so only a deuce makes a royal flush wild.
    return result == RoyalFlush_Wild && lowest != C_2 ? RoyalFlush_NoWild : result;
}

MagicHand HesparnEvalManager::Mapped(const MagicHand& hand) {
    return MapMagicCards(hand, WildResultOf(hand), AreDeucesWild(activePaytable->GetGameType()));
}

}  // namespace casino::poker
