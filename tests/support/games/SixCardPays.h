// What hand 0 is paid for six cards, fast enough for millions of questions: the game itself is asked once for
// each set of ranks, and again for each way in which five of them can be of one suit.
#pragma once

#include <cstdint>
#include <unordered_map>

#include "poker/features/sixcards/SixCardHand.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class SixCardPays {
public:
    int Of(const int* six) {
        // Three bits count each rank, and four each suit; a wild card counts for all suits.
        uint64_t key = 0;
        unsigned suits = 0;
        for (int slot = 0; slot < 6; ++slot) {
            key += uint64_t{1} << six[slot] % ranksInSuit * 3;
            suits += SuitsOf(six[slot]);
        }
        if (const unsigned flushes = (suits + 0x3333) & 0x8888) {
            const unsigned suit = (flushes & -flushes) >> 3;
            uint64_t stranger = 14;
            for (int slot = 0; slot < 6; ++slot)
                if (!(SuitsOf(six[slot]) & suit)) stranger = six[slot] % ranksInSuit + 1;
            key |= stranger << 39;
        }
        // Nearly every question is answered here, which is far quicker without the optimiser.
        Known& recent = recents[key * 0x9E3779B97F4A7C15 >> (64 - recentBits)];
        if (recent.key == key) return recent.pay;
        const auto [known, isNew] = pays.try_emplace(key);
        if (isNew) known->second = hand.PayFor(hand.FindReading(SixCardHand::SixCodes(six, 6)).result);
        recent = {key, known->second};
        return recent.pay;
    }

private:
    struct Known {
        uint64_t key = 0;
        int pay = 0;
    };
    static constexpr int recentBits = 16;

    unsigned SuitsOf(int code) const {
        return areDeucesWild && code % ranksInSuit == C_2 ? 0x1111 : 1u << code / ranksInSuit * 4;
    }

    const SixCardHand& hand = DealingSystem::instance->GetHand(0).Need<SixCardHand>();
    const bool areDeucesWild = hand.AreDeucesWild();
    std::unordered_map<uint64_t, int> pays;
    std::vector<Known> recents = std::vector<Known>(1 << recentBits);
};

}  // namespace casino::poker
