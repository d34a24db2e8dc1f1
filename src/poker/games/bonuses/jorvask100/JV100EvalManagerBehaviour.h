// Reports a real four of a kind under its plain result, wherever the Jorvask row stands that it also fits.
#pragma once

#include "poker/framework/dealing/EvalManagerBehaviour.h"

namespace casino::poker {

class JV100EvalManagerBehaviour : public EvalManagerBehaviour {
protected:
    HandResultType FindInTable(const Table& table, std::span<const int> Cards, WildSet Wilds) override;
};

}  // namespace casino::poker
