// Stands between a state that has ended and the next one. While a feature plays, it holds the round back: the
// feature's component takes a hold and gives it back. A hold ends with its component, so a round can be slow
// but never stuck.
#pragma once

#include "foundation/Holds.h"
#include "foundation/Instance.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class KenoGameStateIntercept : public engine::Component {
public:
    static inline engine::Ref<KenoGameStateIntercept> instance;

    void Hold(engine::Component& holder) { holds.Take(holder); }
    void Release(engine::Component& holder);
    std::string Holders() const { return holds.Holders(); }

    // Called with every new state, before it begins.
    virtual void Intercept(KenoGameStateManager::GameState newState);
    virtual void ContinueGameState();
    // Whether the player may now change between training and tracking.
    virtual bool CanChangeGameMode() const { return true; }

protected:
    void OnWake() override { TakeRole(instance, *this); }
    void OnFrame() override { GoOnUnlessHeld(); }

private:
    void GoOnUnlessHeld();

    Holds holds;
    bool isWaiting = false;
};

}  // namespace casino::keno
