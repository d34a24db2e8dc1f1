// Plays draw poker: bets the same on every hand, deals, holds what the trainer holds, and draws. A table
// without a trainer is held like the nearest that has one. At each deal it checks that no balance is below 0
// and that every pack is whole.
#pragma once

#include "foundation/catalogue/GameFamily.h"
#include "support/GamePlayer.h"

class PokerPlayer : public GamePlayer {
public:
    static bool FitsOpenScene();

    void Prepare(const Stake& stake) override;
    void Force(Win win) override;
    bool IsAtRest() const override;
    int Credits() const override;
    void SetCredits(int credits) override;
    std::map<std::string, int> Choices() const override;

protected:
    int Start() override;
    int Decide() override;

    // One bit a card, bit 4 for the first.
    virtual int ChooseHold();

private:
    void ChoosePaytable(const std::string& family);
    void PlaceBet(int bet);
    static void CheckPacks();
    // The scale by which the hand on the table is held.
    casino::GameFamily TrainerFamily();

    std::map<casino::GameFamily, casino::GameFamily> borrowedTrainers;
};
