// Stands between a state that has ended and the next one. While a feature plays, it holds the round back: the
// feature's component takes a lock and gives it back. A lock ends with its component, so a round can be slow
// but never stuck.
#pragma once

#include "foundation/Instance.h"
#include "foundation/Locks.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class KenoGameStateIntercept : public engine::Component {
public:
    static inline engine::Ref<KenoGameStateIntercept> instance;

    void Lock(engine::Component& holder) { locks.Take(holder); }
    void Unlock(engine::Component& holder);
    std::string Holders() const { return locks.Holders(); }

    // Called with every new state, before it begins.
    virtual void Intercept(KenoGameStateManager::GameState newState);
    virtual void ContinueGameState();
    // Whether the player may now change between training and tracking.
    virtual bool CanChangeGameMode() const { return true; }

protected:
    void OnWake() override { TakeRole(instance, *this); }
    void OnFrame() override { GoOnUnlessLocked(); }

private:
    void GoOnUnlessLocked();

    Locks locks;
    bool isWaiting = false;
};

}  // namespace casino::keno
