// One phase of a keno round: what happens when it begins, and when it ends. Every change of state makes a
// new one.
#pragma once

#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class KenoGameState {
public:
    using GameState = KenoGameStateManager::GameState;

    virtual ~KenoGameState() = default;
    virtual GameState GetState() const = 0;
    virtual void OnStateBegins() {}
    virtual void OnStateEnds() {}
};

// The player marks spots and sets the bet. Between two draws of one round it only fills the bag.
class PickKenoGameState : public KenoGameState {
public:
    GameState GetState() const override { return GameState::Pick; }
    void OnStateBegins() override;
    void OnStateEnds() override;

protected:
    bool isBetweenDraws = false;
};

// The numbers are drawn and shown. The first draw of a round takes the bet.
class DrawKenoGameState : public KenoGameState {
public:
    GameState GetState() const override { return GameState::Draw; }
    void OnStateBegins() override;
};

// The win rolls up onto the credits.
class CollectWinsKenoGameState : public KenoGameState {
public:
    GameState GetState() const override { return GameState::CollectWinnings; }
    void OnStateBegins() override;
    void OnStateEnds() override;
};

// The game plays its bonus: extra balls, or free games.
class BonusKenoGameState : public KenoGameState {
public:
    GameState GetState() const override { return GameState::Bonus; }
    void OnStateBegins() override;
};

// The round is posted to the operator, if it is one that counts there.
class ServerConnectionKenoGameState : public KenoGameState {
public:
    GameState GetState() const override { return GameState::ServerConnection; }
    void OnStateBegins() override;
};

}  // namespace casino::keno
