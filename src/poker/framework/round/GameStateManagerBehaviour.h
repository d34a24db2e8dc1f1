// Runs the rounds of a poker table: it owns the current state and makes every change of state, and it keeps
// the credits, the round's ledger, the speed of the cards and the active paytable. The static operations act
// on the scene's manager.
#pragma once

#include <memory>
#include <vector>

#include "poker/cards/HandResultType.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/RoundLedger.h"
#include "webclient/RunningGame.h"

namespace casino::poker {

class Paytable;

class GameStateManagerBehaviour : public BusListener, public RunningGame {
public:
    static inline engine::Ref<GameStateManagerBehaviour> instance;
    // After a state that was asked for has begun, or has been locked.
    static inline engine::Event<GameStateType> onStateChanged;

    // Every change passes through the Custom state, where the controller may lock it. Asking for the state
    // that was asked for last does nothing.
    static void SetState(GameStateType type) { instance->InternalSetState(type); }
    static GameStateType GetState();
    static GameStateType GetPendingStateType();
    // While a state begins: the one before it.
    static GameStateType GetPriorStateType() { return instance->PriorState; }
    // Lets a change go on that waits for nothing but the service.
    static void FinishCustomState();

    // While a panel covers the table: no card moves, and the buttons are disabled.
    static void Pause();
    static void Unpause();
    static bool IsPaused() { return instance && instance->isPaused; }

    static bool CanWePlayWinSounds();
    // Whether the dealt hand is paid too, on a bet of its own.
    static bool GetWinOnDeal() { return instance && instance->bWinOnDeal; }
    static int GetHandsToDealTo();
    virtual int GetHandsToDrawTo();

    // The credits: as CreditsInPlay says, the tracked balance, which the service keeps, or offline credits,
    // which are topped up when they run low.
    static int GetCash();
    // Not for wins. Within a round only the bet and the ledger change the credits: any other change would be
    // missing in the operator's book, and is an error in the log.
    static void SetCash(int iCash);
    static void AddCash(int iCashAdd);
    // Takes the whole bet, even if the balance has fallen since DEAL was pressed; the credits stop at 0.
    static void CollectBet(int iBet);
    static void SetTrackedCash(int cash);
    bool IsUsingOfflineCredits() const override { return usingOfflineCredits; }
    void ActivateOfflineCredits() override;
    void DeactivateOfflineCredits() override;

    static RoundLedger& Ledger() { return instance->ledger; }
    // What features have won in this deal, beside the hands.
    static int GetGameSpecificWinnings() { return Ledger().featureWin; }
    static void SetGameSpecificWinnings(int iMoney) { Ledger().featureWin = iMoney; }

    // What a result pays on a hand, by the bonus table if that hand's bonus bet is on. It is credited, unless
    // bPretend is true.
    static int CollectWinnings(HandResultType Result, int Bet, int iHandIndex, bool bPretend = false,
                               bool overrideBetOnBonus = true);
    // What a dealt result pays, by the deal table; nothing is credited.
    static int CollectDealWinnings(HandResultType Result, int Bet);
    // What a result pays, by the bonus table for a stake above five; nothing is credited.
    static int CalculateWinnings(HandResultType eval, int bet, bool overrideBetOnBonus);

    static void SetActivePaytable(Paytable& paytable);
    // None until the first has been chosen.
    static Paytable* GetActivePaytable() { return instance ? instance->activePaytable.Get() : nullptr; }

    // What the next deal costs with its bonus bets, as last announced.
    static int GetTotalBet() { return instance->TotalBet; }
    static int GetHandsAvailable() { return instance->MaximumHandsAvailable; }
    static void SetNumberOfHandsAvailable(int iHands) { instance->MaximumHandsAvailable = iHands; }
    static int GetHandsBet() { return instance->HandsBet; }
    static void SetHandsBet(int iHandsBet) { instance->HandsBet = iHandsBet; }

    // One of the three levels; a level whose time is 0 is turbo.
    static void SetGameSpeed(int GS);
    // Turbo when GS is not 0, else this time per card.
    static void SetGameSpeed(int GS, float NonTurboTime);
    static int GetGameSpeed() { return instance->GameSpeed; }
    static bool IsFastestSpeed() { return GetGameSpeed() == 2; }
    static bool IsTurboSpeed() { return instance && instance->bTurboEnabled; }
    static float GetGameSpeedInSeconds() { return instance->GameSpeedInSeconds; }
    // 0 when all five cards are held. overrideHeldCards asks for the level's own time, whatever is held, and
    // turbo or not.
    static float GetTimePerCard(bool overrideHeldCards = false);
    static float GetDealTimePerHand() { return 5 * GetTimePerCard(); }

    static void SetAudioVolume(int AV);
    static int GetAudioVolume() { return instance->AudioVolume; }

    std::vector<float> TimePerCardSettings{0.3f, 0.1f, 0.05f};

    Game GetGame() const override;
    void SetTrackedCredits(int credits) override { SetTrackedCash(credits); }
    bool IsPlaying() const override;
    int PayWinningsSoFar() override;
    void FinishServerConnectionState() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override;

    virtual void InternalSetState(GameStateType type);
    virtual void InternalSetState(std::shared_ptr<GameState> state);

private:
    friend class DealingGameState;
    friend class RoundLedger;
    friend class WaitingForDealGameState;

    enum class Waits { ForNothing, ForController, ForService };

    void BreakOut();
    void BeginPendingState();
    void EndRound();

    void SetUpCredits();
    void StoreCash(int64_t cash);
    void ExpectNoRound(int64_t cash) const;
    void TopUp();
    void BeginDeal();
    void TopUpWhenBroke();

    std::shared_ptr<GameState> CurrentState, PendingState;
    GameStateType PriorState = GameStateType::None, requestedState = GameStateType::None;
    Waits waits = Waits::ForNothing;
    bool isPaused = false;
    bool bWinOnDeal = false;

    RoundLedger ledger;
    int trackedCash = 0, offlineCash = 0;
    bool usingOfflineCredits = false;

    engine::Ref<Paytable> activePaytable;
    int TotalBet = 0, HandsBet = 0, MaximumHandsAvailable = 0;

    int GameSpeed = 1;
    float GameSpeedInSeconds = 0.5f;
    bool bUseTurboTime = false, bTurboEnabled = false;
    int AudioVolume = 0;
};

}  // namespace casino::poker
