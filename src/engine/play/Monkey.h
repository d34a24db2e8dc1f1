// A curious player without a plan: presses, drags, types and uses keys on whatever is live, what is new to it
// first. Each act goes to the log as a step of a script, and when the app fails, the latest ones are shown.
#pragma once

#include <map>
#include <string>

#include "engine/core/Random.h"
#include "engine/core/Ref.h"
#include "engine/play/Driver.h"

namespace engine {

class Monkey {
public:
    Monkey(Driver& driver, uint64_t seed) : driver(driver), random(seed) {}

    // Plays for that many seconds of game time.
    void Play(double seconds);

private:
    struct Choice {
        Touchable* touchable;
        std::string kind;  // "Table/Board/Spot#": all of a row are one kind
        double interest;
    };

    void Act();
    void Touch(Touchable& target);
    void FillIn();
    void PressKey();
    std::vector<Choice> LookAround() const;
    // Picks something that a finger can press, more often what is interesting. Null when there is nothing.
    Touchable* Choose();
    void Note(std::string step);

    Driver& driver;
    Random random;
    std::map<std::string, int> touched;  // how often, by kind
    std::vector<std::string> steps;
};

}  // namespace engine
