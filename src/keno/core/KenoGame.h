// The numbers of a keno round: the bag of eighty, the twenty that are drawn, the multiplier, and what the
// round has won.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "keno/core/GameData.h"

namespace casino::keno {

// The numbers of one draw, in the order in which they left the bag.
using KenoDraw = std::vector<int>;

// How much is made of a win, by its ratio to the stake.
enum class WinSize : uint8_t { Small, Medium, Big };

class KenoGame : public engine::Component {
public:
    static inline engine::Ref<KenoGame> instance;
    static inline engine::Event<float> OnMultiplierUpdated;
    static inline engine::Event<> OnClearLastGame;

    static constexpr int highestNumber = 80;

    int minimumPicks = 2;
    int maximumPicks = 10;
    int defaultNumQuickPicks = 6;
    int numDrawnNumbers = 20;

    virtual float GetMultiplier() const { return static_cast<float>(gameData.Multiplier); }
    virtual void SetMultiplier(float value);
    virtual int GetWinnings() const;
    bool IsWin() const { return GetWinnings() > 0; }
    WinSize GetWinSize() const;

    // Whether any number of hits on that many spots pays.
    bool CanWin(int picks) const;
    // How many spots a quick pick marks for a player who last had `lastPicks`: always a number that can win.
    int GetQuickPicks(int lastPicks) const;
    // Whether a round may start now: with this bet, on these spots. Every way to start a round asks this.
    virtual bool CanStart() const;
    virtual void UpdatePickCount(int picked);

    virtual void FillDrawBag();
    virtual int DrawFromBag();
    virtual void StartDraw();
    virtual void ClearLastGame();
    // `Bonus` has begun. The game moves the round on when it is over.
    virtual void StartBonus() {}
    // `CollectWinnings` has begun: the win rolls up, which moves the round on.
    virtual void CollectWins();

    // The numbers of the round on the table, in the order in which they were drawn. None once it is cleared.
    const KenoDraw& GetCurrentChosen() const { return currentChosen; }
    bool IsRoundOnTable() const { return !currentChosen.empty(); }
    GameData& GetGameData() { return gameData; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;

    virtual void OnHit(int hits) { gameData.Hits = hits; }
    virtual void OnRollupComplete();
    virtual void DrawAnimationsComplete();
    virtual void OnNetworkBecameUnreachable() {}

    KenoDraw currentChosen;
    std::vector<int> drawBag;
    GameData gameData;
};

}  // namespace casino::keno
