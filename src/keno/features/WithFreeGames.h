// Gives `FreeGames` to a game on one card, on several, or on several boards. A class derived from it says in
// `PaidDrawComplete` whether they are earned, and if so sets the state `Bonus`.
#pragma once

#include "keno/core/KenoGame.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

template <std::derived_from<KenoGame> PlainGame>
class WithFreeGames : public PlainGame {
public:
    int GetWinnings() const override {
        return FreeGames::instance->HasBegun() ? FreeGames::instance->Winnings() : PlainGame::GetWinnings();
    }

    void StartBonus() override { FreeGames::instance->Begin(PlainGame::GetWinnings(), CountAwards()); }

    void CollectWins() override {
        FreeGames& freeGames = *FreeGames::instance;
        if (freeGames.IsBonusRound()) return freeGames.Collect(GetFreeGameWin());
        freeGames.HasBegun() ? freeGames.PayOut() : PlainGame::CollectWins();
    }

protected:
    virtual void PaidDrawComplete() { PlainGame::DrawAnimationsComplete(); }
    // How many times the round has earned them.
    virtual int CountAwards() const { return 1; }
    // What the free game that has just been drawn has won.
    virtual int GetFreeGameWin() const { return PlainGame::GetWinnings(); }

private:
    void DrawAnimationsComplete() final {
        FreeGames::instance->IsBonusRound() ? KenoGame::DrawAnimationsComplete() : PaidDrawComplete();
    }
};

}  // namespace casino::keno
