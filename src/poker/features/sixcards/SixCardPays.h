// What hand 0 is paid for six cards, fast enough for millions of questions: the game itself is asked once for
// each set of ranks, and again for each way in which five of them can be of one suit.
#pragma once

#include <array>
#include <cstdint>
#include <unordered_map>

#include "poker/features/sixcards/SixCardHand.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class SixCardPays {
public:
    int Of(const int* six) {
        uint64_t counts = 0;
        for (int slot = 0; slot < 6; ++slot) counts += countOf[six[slot]];
        const uint64_t suits = counts >> ranksBits;
        uint64_t key = counts & ((uint64_t{1} << ranksBits) - 1);
        if (const uint64_t flushes = (suits + 0x3333) & 0x8888) {
            const uint64_t suit = (flushes & -flushes) >> 3;
            uint64_t stranger = 14;
            for (int slot = 0; slot < 6; ++slot)
                if (!(countOf[six[slot]] >> ranksBits & suit)) stranger = six[slot] % ranksInSuit + 1;
            key |= stranger << ranksBits;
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

    // Three bits count each rank, and above them four each suit; a wild card counts for all suits.
    static constexpr int ranksBits = 3 * ranksInSuit;
    static std::array<uint64_t, cardsInPack> CountsOfCards(bool areDeucesWild) {
        std::array<uint64_t, cardsInPack> counts;
        for (int code = 0; code < cardsInPack; ++code) {
            const int rank = code % ranksInSuit;
            const uint64_t suits =
                areDeucesWild && rank == C_2 ? 0x1111 : uint64_t{1} << code / ranksInSuit * 4;
            counts[code] = uint64_t{1} << rank * 3 | suits << ranksBits;
        }
        return counts;
    }

    const SixCardHand& hand = DealingSystem::instance->GetHand(0).Need<SixCardHand>();
    const std::array<uint64_t, cardsInPack> countOf = CountsOfCards(hand.AreDeucesWild());
    std::unordered_map<uint64_t, int> pays;
    std::vector<Known> recents = std::vector<Known>(1 << recentBits);
};

}  // namespace casino::poker
