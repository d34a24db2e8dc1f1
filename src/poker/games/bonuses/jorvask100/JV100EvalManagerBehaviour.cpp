#include "poker/games/bonuses/jorvask100/JV100EvalManagerBehaviour.h"

#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(JV100EvalManagerBehaviour);

HandResultType JV100EvalManagerBehaviour::FindInTable(const Table& table, std::span<const int> Cards,
                                                      WildSet Wilds) {
    const HandResultType result = EvalManagerBehaviour::FindInTable(table, Cards, Wilds);
    return Eval.getIsJV() ? result : NaturalOf(result);
}

}  // namespace casino::poker
