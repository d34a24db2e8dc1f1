// Hears of every Jorvask among a hundred hands. A small hand has no room for badges, and jumps instead. In
// turbo the draw is silent, and the controller sounds all of them once.
#pragma once

#include "poker/games/bonuses/jorvask/JVListeningPost.h"

namespace casino::poker {

class JV100ListeningPost : public JVListeningPost {
public:
    // Whether there was one in turbo.
    bool AnyJVHands() const { return atLeastOneJVHand; }

protected:
    void OnEnable() override;
    void GameStateCheck(const GameState& state) override;
    void AnnounceJV(int hand) override;

private:
    bool atLeastOneJVHand = false;
};

}  // namespace casino::poker
