// The states of a poker round. They do little themselves: they drive the dealing system and say on the bus
// what the table is to do. A new one is made for every change.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/Event.h"
#include "poker/framework/round/GameStateType.h"

namespace casino::poker {

class GameState {
public:
    // Null for None.
    static std::shared_ptr<GameState> Make(GameStateType type);

    virtual ~GameState() = default;
    virtual GameStateType GetState() const = 0;
    virtual void Begin() {}
    virtual void Update() {}
    virtual void Finish() {}
};

template <GameStateType type>
class GameStateOf : public GameState {
public:
    GameStateType GetState() const final { return type; }
};

class WaitingForDealGameState : public GameStateOf<GameStateType::WaitingForDeal> {
public:
    void Begin() override;
    void Finish() override;
};

class DealingGameState : public GameStateOf<GameStateType::Dealing> {
public:
    void Begin() override;
    void Update() override;
    void Finish() override;
};

class WaitingForDrawGameState : public GameStateOf<GameStateType::WaitingForDraw> {
public:
    void Finish() override;
};

class DrawingGameState : public GameStateOf<GameStateType::Drawing> {
public:
    void Begin() override;
    void Update() override;
    void Finish() override;
};

// Ends in the first frame after the roll-up has finished or was jammed.
class CollectWinningsGameState : public GameStateOf<GameStateType::CollectWinnings> {
public:
    ~CollectWinningsGameState() override { StopListening(); }
    void Begin() override;
    void Update() override;
    void Finish() override;

private:
    void StopListening();

    std::vector<engine::Subscription> listening;
    bool isCounted = false;
};

using CustomGameState = GameStateOf<GameStateType::Custom>;
using PauseGameState = GameStateOf<GameStateType::Pause>;

}  // namespace casino::poker
