// What an extra hand pays on average. It is given some cards, throws none away and draws the rest.
#pragma once

#include <algorithm>
#include <vector>

#include "poker/paytables/HoldWorth.h"

namespace casino::poker {

// The average of `pay(result)` when the hand is filled up from all the other cards of a pack.
template <class Pay>
double AverageFreshDraw(const HoldWorth& worth, std::vector<int> cards, const Pay& pay) {
    double sum = 0, draws = 0;
    const auto drawFrom = [&](const auto& again, int lowest) -> void {
        if (cards.size() == handSize) {
            ++draws;
            sum += pay(worth.ResultOf(HoldWorth::Cards(cards)));
            return;
        }
        for (int card = lowest; card < cardsInPack; ++card) {
            if (std::ranges::count(cards, card) > 0) continue;
            cards.push_back(card);
            again(again, card + 1);
            cards.pop_back();
        }
    };
    drawFrom(drawFrom, 0);
    return sum / draws;
}

}  // namespace casino::poker
