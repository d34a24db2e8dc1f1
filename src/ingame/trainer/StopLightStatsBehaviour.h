// Gives a hold its light, and keeps the trainer's score in each game. A hand counts there once, by the cards
// that were held when DRAW was first pressed.
#pragma once

#include <optional>

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

struct Verdict {
    int light = 0;  // greenLight, yellowLight or redLight
    // The same cards with the best hold: the player's own if it is one of the best, else the last of those.
    StopLightScenario best;
};

class StopLightStatsBehaviour : public BusListener {
public:
    // Judges a hold by the table that pays hand 0. Returns nothing for cards that its trainer cannot judge.
    std::optional<Verdict> VerifyScenario(const StopLightScenario& scenario);
    void Reset();

protected:
    void OnEnable() override;

private:
    void ResetAttempts() { bFirstAttempt = true; }
    void StatsRequested();

    bool bFirstAttempt = true;
};

}  // namespace casino::poker
