// The rules of Fennory's keno card, and its pays for each keno bet and number of marks.
#pragma once

#include <map>
#include <span>
#include <string_view>
#include <vector>

namespace casino::poker {

struct PayTableEntry {
    int hits = 0;
    int pays = 0;      // credits, for the whole keno bet
    int multiply = 1;  // what the poker wins are multiplied by
};

class KenoConfig {
public:
    static constexpr int numBalls = 80, ballsInPart = 10, minimumSpots = 2, maximumSpots = 10;

    KenoConfig() = default;
    // From <keno><bet value="5"><mark value="2"><entry hits="2" pay="22" multiply="5"/>... Of several
    // sections with the same value, the first counts. A faulty text is logged, and leaves no bets.
    explicit KenoConfig(std::string_view xml);

    // In rising order.
    std::vector<int> Bets() const;
    // Empty where there is no such section.
    std::span<const PayTableEntry> GetPayTable(int bet, int marked) const;
    // Null if that number of hits pays nothing.
    const PayTableEntry* Find(int bet, int marked, int hits) const;

private:
    std::map<int, std::map<int, std::vector<PayTableEntry>>> pays;
};

}  // namespace casino::poker
