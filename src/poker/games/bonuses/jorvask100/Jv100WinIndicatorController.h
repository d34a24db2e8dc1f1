// Counts the results of a hundred hands, Jorvasks included. The dealt result has a row too.
#pragma once

#include "poker/features/manyhands/KM100_WinIndicatorController.h"

namespace casino::poker {

class Jv100WinIndicatorController : public KM100_WinIndicatorController {
public:
    static int GetJVIndicatorIndex(HandResultType result);

protected:
    void DealEvaluationReceived(HandResultType result) override;
    int MapResultToIndex(HandResultType result) const override { return GetJVIndicatorIndex(result); }
};

}  // namespace casino::poker
