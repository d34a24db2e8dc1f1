// The multipliers of one card of ZP keno, for each bet level and number of spots: the one that applies to the
// round, and the one that has been earned for the next round played in the same way. 1 is none.
#pragma once

#include <map>

namespace casino::keno {

class CardData {
public:
    int GetCurr(int bet, int picks) const { return Find(currMultipliers, bet, picks); }
    int GetNext(int bet, int picks) const { return Find(nextMultipliers, bet, picks); }
    void SetCurr(int bet, int picks, int multiplier) { currMultipliers[{bet, picks}] = multiplier; }
    void ClearCurr() { currMultipliers.clear(); }
    void SetNext(int bet, int picks, int multiplier) { nextMultipliers[{bet, picks}] = multiplier; }

private:
    using Multipliers = std::map<std::pair<int, int>, int>;

    static int Find(const Multipliers& multipliers, int bet, int picks) {
        const auto found = multipliers.find({bet, picks});
        return found == multipliers.end() ? 1 : found->second;
    }

    Multipliers currMultipliers, nextMultipliers;
};

}  // namespace casino::keno
