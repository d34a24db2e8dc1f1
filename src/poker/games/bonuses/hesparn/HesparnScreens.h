// Hesparn's play bar, pay table, help and sounds.
#pragma once

#include "poker/features/pays/JandroveSeePays.h"
#include "poker/features/pays/PaytableFigure.h"
#include "poker/features/sounds/AllHeldWin.h"
#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class HesparnPlayInterface : public AllHeldPlayScreen {
protected:
    void OnEnable() override;
    // Plays a longer clip when more cards are still to come.
    void JamDraw() override;

private:
    // Lets the player read the pays and the help while choosing the holds too.
    void OnGameStateBegins(GameStateType state);
};

// The pay table. Its four plain columns show bets 2 to 5 as soon as the bet is 2, and not only when it is 5.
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
