// A guide with one pay. While hands play different bets it keeps the last one.
#pragma once

#include "poker/framework/guides/HandGuideBehaviour.h"

namespace casino::poker {

class NoSplitHandGuideBehaviour : public HandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;
};

}  // namespace casino::poker
