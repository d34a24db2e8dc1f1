// The evaluator of Jorvask 100. It reports a real four of a kind as its plain result, even if the Jorvask
// row, which it fits too, comes first.
#pragma once

#include "poker/framework/dealing/EvalManagerBehaviour.h"

namespace casino::poker {

class JV100EvalManagerBehaviour : public EvalManagerBehaviour {
protected:
    HandResultType FindInTable(const Table& table, std::span<const int> Cards, WildSet Wilds) override;
};

}  // namespace casino::poker
