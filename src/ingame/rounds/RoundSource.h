// The game on the table, keno or poker, as the shell around it sees it.
#pragma once

#include "engine/core/Event.h"
#include "foundation/catalogue/Game.h"
#include "foundation/catalogue/PlayMode.h"
#include "webclient/RoundBook.h"

namespace casino {

class RoundSource {
public:
    virtual ~RoundSource() = default;

    // The player has begun a round, has seen its win counted, and may begin the next one. Poker also reports
    // the rounds that a feature plays on its own; keno does not.
    engine::Event<> OnRoundBegins, OnWinShown, OnIdle;
    // Cards are dealt for a player who has left: in a free game, or in a deal that an animation had held up.
    engine::Event<> OnUnseenDeal;

    virtual Game GetGame() const = 0;
    virtual GameSize GetGameSize() const = 0;
    // Nothing is being played: the mode, the connection and the scene may change without loss.
    virtual bool IsIdle() const = 0;
    // Whether the round is a free one that a feature plays.
    virtual bool IsPlayingBonus() const = 0;

    virtual int GetTotalBet() const = 0;
    virtual int GetWinnings() const = 0;
    // Whether the round, or one hand of it, has won at least that much.
    virtual bool IsBigWin(int screenTotal, int screenHand) const = 0;
    // Seconds until what has just won can be seen on the table.
    virtual double GetRevealTime() const { return 0; }

    virtual void AddCredits(int amount) = 0;
    // Shows or hides what the table offers for practice only. Poker's tables see to that themselves.
    virtual void SetTrainingMode(bool /*isTraining*/) {}
    // False for a game without the strategy trainer, in which only developers may practise.
    virtual bool UseStoplight() const { return true; }

protected:
    // Stays silent about a round that the player has left: the shell would otherwise celebrate it, or follow
    // it with a prompt or an advert.
    static void Tell(const engine::Event<>& event) {
        if (!RoundBook::IsPlayingUnseen()) event.Raise();
    }
};

}  // namespace casino
