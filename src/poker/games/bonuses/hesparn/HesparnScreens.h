// What Hesparn's play bar, pays, help and sounds do in their own way.
#pragma once

#include "poker/features/pays/JandroveSeePays.h"
#include "poker/features/pays/PaytableFigure.h"
#include "poker/features/sounds/AllHeldWin.h"
#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class HesparnPlayInterface : public AllHeldPlayScreen {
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

// The share of deals without a magic card, in a text of the help.
class HesparnHelpPercentage : public PaytableFigure {
protected:
    std::string FigureOf(const Paytable& paytable) const override;
};

class HesparnAudioManager : public ResultSounds {
protected:
    int GetClipIndex(HandResultType result, GameType type) const override;
};

}  // namespace casino::poker
