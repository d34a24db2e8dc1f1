// The account of one round: what was staked, what has been won, and how much of that is already in the
// player's credits. Every credit of a round goes through it, so the shown, the credited and the posted total
// are the same number, whether a feature pays before, during or after the roll-up.
#pragma once

namespace casino::poker {

class RoundLedger {
public:
    // From the deal until the round is posted. The figures of a closed round stay until the next deal.
    bool IsOpen() const { return isOpen; }
    int Staked() const { return staked; }
    int Won() const;
    int Credited() const { return credited; }
    int Unpaid() const { return Won() - credited; }

    // What a feature wins beside the hands. It is credited with the roll-up, or at once by PayOut.
    void AddFeatureWin(int amount);
    // Credits what has been won and is not yet credited.
    void PayOut();

private:
    friend class GameStateManagerBehaviour;

    void BeginDeal();
    void Close();

    bool isOpen = false;
    int staked = 0, credited = 0;
    int featureWin = 0;
};

}  // namespace casino::poker
