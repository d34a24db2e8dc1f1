// Judges the 32 ways to hold cards of a dealt hand by their exact average return.
#pragma once

#include <array>

#include "poker/trainer/Classifier.h"

namespace casino::poker {

inline constexpr int holdCount = 32;

// The lamps: the highest expected value, the next one, all others.
inline constexpr int greenLight = 1, yellowLight = 2, redLight = 3;

// A hold is a number from 0 to 31: bit 4 is set when the first card dealt is held, bit 0 for the last one.
class Stoplight {
public:
    // What each category returns for a bet of five coins.
    using PayScale = std::array<double, maxCategories>;

    Stoplight(const Classifier& classifier, const PayScale& payScale)
        : classifier(classifier), payScale(payScale) {}

    // The lamp of each hold, for five evaluation codes. Unless they are five cards of the game's deck, all
    // are 0.
    const std::array<int, holdCount>& holdArray(const std::array<int, 5>& hand);

    // The figures of the last hand, by hold.
    std::array<HandCounts, holdCount> cell = {};  // how many hands of each category the draw can bring
    std::array<double, holdCount> EV = {};        // coins returned for a bet of five
    std::array<int, holdCount> cellHold = {};     // the lamps
    double lastEV = 0;                            // the highest expected value

private:
    void CountHands(const std::array<int, 5>& hand, CardSet dealt);

    const Classifier& classifier;
    const PayScale payScale;
};

}  // namespace casino::poker
