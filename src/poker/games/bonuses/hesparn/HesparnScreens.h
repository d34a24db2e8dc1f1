// What Hesparn's play bar, pays, help and sounds do in their own way.
#pragma once

#include <string>

#include "engine/ui/Label.h"
#include "poker/features/pays/JandroveSeePays.h"
#include "poker/features/sounds/AllHeldWin.h"
#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class HesparnPlayInterface : public OstrevanPlayScreen {
protected:
    void OnEnable() override;
    // Its clip is as long as the cards that are still to come are many.
    void JamDraw() override;

private:
    // Pays and help can also be read while the player holds.
    void OnGameStateBegins(GameStateType state);
};

// Its columns move on at a bet of 2 already.
class HesparnSeePays : public JandroveSeePays {
protected:
    std::vector<PayColumn> Columns() const override;
    void ShowBet() override;
};

// Writes the share of deals without a magic card into the label beside it, in place of its #.
class HesparnHelpPercentage : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::string text;
};

class HesparnAudioManager : public ResultSounds {
protected:
    int GetClipIndex(HandResultType result, GameType type) const override;
};

}  // namespace casino::poker
