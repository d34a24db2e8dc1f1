// Slows down whoever guesses passwords: after a few wrong ones in a row an account takes no further try for a
// while, twice as long each time.
#pragma once

#include <algorithm>
#include <map>

#include "Context.h"

namespace service {

class WrongPasswords {
public:
    int64_t SecondsToWait(int64_t account) const {
        const auto found = accounts.find(account);
        return found == accounts.end() ? 0 : std::max<int64_t>(0, found->second.nextTry - SteadySeconds());
    }
    void Count(int64_t account) {
        constexpr int freeTries = 4, mostDoublings = 8;
        Tries& tries = accounts[account];
        if (++tries.wrong > freeTries)
            tries.nextTry = SteadySeconds() + (1 << std::min(tries.wrong - freeTries, mostDoublings));
    }
    void Forget(int64_t account) { accounts.erase(account); }

private:
    struct Tries {
        int wrong = 0;
        int64_t nextTry = 0;
    };
    std::map<int64_t, Tries> accounts;
};

}  // namespace service
