// Plays keno on one card: bets, marks spots at random, starts, and buys extra balls when that pays
// on average.
#pragma once

#include <algorithm>

#include "support/GamePlayer.h"

class KenoPlayer : public GamePlayer {
public:
    static bool FitsOpenScene();

    void Prepare(const Stake& stake) override;
    void Force(Win win) override { ForceDraw(WinningDraw(win)); }
    void Reshuffle() override;
    bool IsAtRest() const override;
    int Credits() const override;
    void SetCredits(int credits) override;
    std::map<std::string, int> Choices() const override { return {{"picks", picks}}; }

protected:
    int Start() override;
    int Decide() override;
    bool AwaitsChoice() override { return FindAlive("AcceptOffer"); }

    // Twenty numbers, of which the first and the last are hits: some games show the draw backwards.
    std::vector<int> DrawWithHits(size_t hits) const;
    std::vector<int> WinningDraw(Win win) const;
    static void ForceDraw(const std::vector<int>& draw);
    bool IsPicked(int number) const { return std::ranges::count(picked, number) > 0; }

    // Called in this order. Games with several cards or boards do each on all of them.
    virtual void PlaceBet(int bet);
    virtual void PickSpots(int count);

    // Presses BET ONE until that holds. Throws when it never does.
    void RaiseBetUntil(const std::function<bool()>& isReached);
    // 1 to 80, in random order.
    static std::vector<int> ShuffledNumbers();

private:
    static bool DoesOfferPay();

    int picks = 0;
    std::vector<int> picked;  // on the card that was marked last
};
