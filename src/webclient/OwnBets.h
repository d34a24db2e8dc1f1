// Which bet stands on a table when other credits come into play. A bet belongs to the credits that it was set on:
// practice and the free credits of an outage begin with the bet on the table, but when the former credits come
// back, so does their own bet. Nobody would stake the other one on a real balance unasked. Credits that are new to
// the table begin at its first bet.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "webclient/CreditsInPlay.h"

namespace casino {

template <class Bet>
class OwnBets {
public:
    // The table begins with this bet, or begins anew.
    void Begin(Bet bet) {
        first = std::move(bet);
        owner = CreditsInPlay::Owner();
        bets.clear();
    }

    // For CreditsInPlay::OnOtherOwner. Returns the bet that takes the place of the one on the table, if any.
    std::optional<Bet> Change(const Bet& onTable) {
        const std::string former = std::exchange(owner, CreditsInPlay::Owner());
        if (!first) return {};
        bets.insert_or_assign(former, onTable);
        const bool isOutage = CreditsInPlay::AreFree() && !former.empty();
        if (owner.empty() || isOutage) return {};
        const Bet& own = bets.try_emplace(owner, *first).first->second;
        return own == onTable ? std::nullopt : std::optional(own);
    }

private:
    std::string owner;
    std::optional<Bet> first;
    std::map<std::string, Bet> bets;  // by owner, as they left the table
};

}  // namespace casino
