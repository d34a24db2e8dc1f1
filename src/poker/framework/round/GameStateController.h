// Stands between a state that has ended and the next one, where a game plays its feature. Either the game's
// controller returns true from InterceptGameState and calls Continue once it is done, or any component takes
// a lock:
//
//     GameStateController::instance->LockWhile(*this, SpinWheel());
#pragma once

#include "foundation/Instance.h"
#include "foundation/Locks.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameStateType.h"

namespace casino::poker {

class GameStateController : public BusListener {
public:
    static inline engine::Ref<GameStateController> instance;
    // Before each state begins, for features that are not the controller: they may take a lock now.
    engine::Event<GameStateType> OnChange;

    // Ends the lock that InterceptGameState took. It may come inside that call, later, or twice.
    void Continue();
    void ContinueImmediately() { Continue(); }

    // A lock keeps back the change that is under way, or else the next one. It ends with its component.
    void Lock(engine::Component& holder) { locks.Take(holder); }
    void Unlock(engine::Component& holder);
    void LockWhile(engine::Component& holder, engine::Routine routine);
    // Names what locks the change, for reports: until Continue, that is the controller itself.
    std::string Holders() const;

    // Whether the player may now change between training and tracking. While free games are owed it is false,
    // and so they are played even if the player leaves.
    virtual bool CanChangeGameMode() const { return true; }
    // Whether bonus hands are being played, which are not counted as deals.
    virtual bool IsPlayingBonusHands() const { return false; }

protected:
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnDisable() override { isWaiting = false; }
    void OnFrame() override { GoOnUnlessLocked(); }

    // True locks the change until Continue.
    virtual bool InterceptGameState(GameStateType /*NextState*/) { return false; }

private:
    void Intercept(GameStateType t);
    void GoOnUnlessLocked();

    Locks locks;
    int changes = 0;
    bool isWaiting = false, isIntercepted = false;
};

}  // namespace casino::poker
