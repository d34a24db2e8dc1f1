// The stake on the next round, between the scene's lowest and highest bet. The first bet after a round clears
// that round from the screen and opens the board for picking.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "webclient/OwnBets.h"

namespace casino::keno {

class KenoBettingSystem : public engine::Component {
public:
    static inline engine::Ref<KenoBettingSystem> instance;
    static inline engine::Event<int> OnBetChanged;
    static inline engine::Event<> OnBetMaxPressed;

    virtual void SetInitialBet();
    virtual bool IncreaseBet(int amount);
    virtual void MaxBet();
    virtual int GetCurrentBet() const { return currentBet; }
    virtual int GetMaximumBet() const { return maxBet; }
    // The bet on all cards or boards of the game together.
    virtual int GetTotalBet() const { return currentBet; }
    virtual bool IsBetMax() const { return currentBet == maxBet; }
    virtual void DisplayBet();

    // Whether the player has to bet before any spot can be touched.
    virtual bool MustBetFirst() const { return !anyBetButtonPressed; }
    // Whether there is a stake to play for.
    bool HasBet() const { return GetTotalBet() > initialBet; }
    // The highest bet on one card or board.
    int MaxSingleBet() const { return maxBet; }
    int InitialBet() const { return initialBet; }
    void ResetAnyBetButtonPressed() { anyBetButtonPressed = false; }
    void AutoStart();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;

    struct Bets {
        std::vector<int> amounts;
        bool areNew = false;  // set since the last round
        bool operator==(const Bets&) const = default;
    };
    virtual Bets GetBets() const { return {{currentBet}, anyBetButtonPressed}; }
    virtual void BringBack(const std::vector<int>& amounts) { currentBet = amounts.front(); }

    virtual void OnMaxBetReached();
    virtual void OnBetChange();

    bool maxBetAutoStart = false;
    int maxBet = 10;
    int initialBet = 0;
    bool anyBetButtonPressed = false;
    int currentBet = 0;

private:
    void OnOtherCredits();

    OwnBets<Bets> ownBets;
};

}  // namespace casino::keno
