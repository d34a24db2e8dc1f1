// The multipliers of one card of ZP keno, for each bet level and number of spots. 1 is none.
#pragma once

#include <map>
#include <string>

#include "webclient/CreditsInPlay.h"

namespace casino::keno {

class CardData {
public:
    // The multiplier in the round on the table, no matter whose credits are in play by now.
    int GetCurr(int bet, int picks) const { return Find(currMultipliers, bet, picks); }
    void SetCurr(int bet, int picks, int multiplier) { currMultipliers[{bet, picks}] = multiplier; }
    void ClearCurr() { currMultipliers.clear(); }

    // The multiplier earned on the credits in play, for the next round played in the same way.
    int GetNext(int bet, int picks) const {
        const auto earned = nextMultipliers.find(CreditsInPlay::Owner());
        return earned == nextMultipliers.end() ? 1 : Find(earned->second, bet, picks);
    }
    void SetNext(int bet, int picks, int multiplier) {
        nextMultipliers[CreditsInPlay::Owner()][{bet, picks}] = multiplier;
    }
    void ForgetPractice() { nextMultipliers.erase(""); }

private:
    using Multipliers = std::map<std::pair<int, int>, int>;

    static int Find(const Multipliers& multipliers, int bet, int picks) {
        const auto found = multipliers.find({bet, picks});
        return found == multipliers.end() ? 1 : found->second;
    }

    Multipliers currMultipliers;
    // By CreditsInPlay::Owner, which is empty in practice. They wait for each owner while the table is open.
    std::map<std::string, Multipliers> nextMultipliers;
};

}  // namespace casino::keno
