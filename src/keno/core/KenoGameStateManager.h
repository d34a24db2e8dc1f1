// Runs the rounds of a keno scene: the state of the round, its pay table, its speed, and the player's
// credits. Every change of state passes through KenoGameStateIntercept, where a variant may hold it back.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/RunState.h"
#include "foundation/Instance.h"
#include "foundation/StoredKeys.h"
#include "foundation/catalogue/Game.h"
#include "keno/core/KenoPaytable.h"
#include "webclient/RunningGame.h"

namespace casino::keno {

class KenoGameState;

class KenoGameStateManager : public engine::Component, public RunningGame {
public:
    // A round goes from Pick through Draw, CollectWinnings and ServerConnection back to Pick. Some games play
    // a Bonus before the win is collected.
    enum class GameState : uint8_t { None, Pick, Draw, CollectWinnings, Bonus, ServerConnection };

    static inline engine::Ref<KenoGameStateManager> instance;
    // Raised after a state's own first step, with the state that is current by then. If the first step has
    // already begun the next state, that one is announced twice, and the first never.
    static inline engine::Event<GameState> OnGameStateBegins;
    static inline engine::Event<const KenoPaytable&> OnUpdatePaytable;
    static inline engine::Event<int> OnUpdateCredits;

    static constexpr int startingCredits = 10'000;

    bool isPlayingAdditionalRounds = false;  // the round goes on with further draws
    bool isPlayingBonusRound = false;

    // These answer even without a manager.
    static GameState GetState() { return instance ? instance->currentState : GameState::None; }
    static GameState GetPrior() { return instance ? instance->priorState : GameState::None; }
    // Whether the round goes on with draws that cost nothing: further boards, or free games.
    static bool IsPlayingOn() {
        return instance && (instance->isPlayingAdditionalRounds || instance->isPlayingBonusRound);
    }
    // Whether the player may pick and bet: in `Pick` between two rounds, while no other state waits to begin.
    static bool IsPicking() { return GetState() == GameState::Pick && !instance->isHeld && !IsPlayingOn(); }
    // Whether the round's win is being counted or booked.
    static bool IsPayingWin();
    // Seconds from one ball to the next.
    static float GetGameSpeed();
    static void SetGameSpeed(int level) { engine::RunState<Levels>().speed = level; }
    static void SetVolume(int level);
    static int GetVolume() { return engine::RunState<Levels>().volume; }

    virtual void SetState(GameState newState);
    void PlayAdditionalRounds(bool playing) { isPlayingAdditionalRounds = playing; }
    void PlayBonusRound(bool playing) { isPlayingBonusRound = playing; }
    // Lets the state that waits at the intercept begin, or the current one begin again.
    void ContinueGameState();
    void FinishCollectWinningsGameState() { SetState(GameState::ServerConnection); }
    // Books all that has been staked and paid since the round began. FinishServerConnectionState follows.
    void PostRound();
    void FinishServerConnectionState() override;
    bool IsPlaying() const override { return currentState != GameState::None && !CanChangeGameMode(); }
    int PayWinningsSoFar() override;
    // Whether the round may be left now, for another mode or another connection.
    bool CanChangeGameMode() const;

    void SetPaytable();
    const KenoPaytable& GetPaytable();

    int CalculateWinnings(int picks, int hits, int bet);
    int CalculateWinnings(int picks, int hits, int bet, int alternateMultiplier);
    int CollectWinnings(int picks, int hits, int bet);

    int GetCredits() const;
    // Sets a new balance, between two rounds.
    void SetCredits(int credits);
    // Every win and every bet passes through these two, and so reaches the operator's book. Credits that
    // change in another way during a round, or are won outside of one, are an error in the log.
    void AddCredits(int amount);
    void RemoveCredits(int amount);
    virtual void CollectBet();

    // Takes over a balance from the operator.
    void SetTrackedCredits(int credits) override;
    void ActivateOfflineCredits() override;
    void DeactivateOfflineCredits() override;
    bool IsUsingOfflineCredits() const override { return usingOfflineCredits; }

    Game GetGame() const override { return game; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override { SetPaytable(); }

    virtual std::string CreditsKey() const { return NameOf(game) + StoredKeys::credits; }
    // What a state does in this game. Null for `None`.
    virtual std::shared_ptr<KenoGameState> MakeState(GameState state);
    // Ends the current state and begins `newState`, which may be the same one again.
    void ChangeState(GameState newState);

private:
    void StoreCredits(int credits);
    void AnnounceCredits() { OnUpdateCredits.Raise(GetCredits()); }

    struct Levels {
        int speed = 0, volume = 0;
    };

    Game game = Game::KenoClassic;
    KenoPaytable::Key paytableKey = KenoPaytable::Key::Classic;
    std::vector<float> gameSpeed{0.25f, 0.12f, 0.05f};
    bool suppressStateLogging = false;

    std::shared_ptr<KenoGameState> currentGameState;
    GameState currentState = GameState::None;
    GameState queuedState = GameState::None;
    GameState priorState = GameState::None;
    bool isHeld = false;
    const KenoPaytable* paytable = nullptr;
    int paidThisRound = 0;
    int offlineCredits = 0;
    bool usingOfflineCredits = false;
};

}  // namespace casino::keno
