// Listens for each Jorvask among a hundred hands. A small hand has no room for badges, and jumps instead. In
// turbo the draw is silent, and the controller then plays one clip for all of them.
#pragma once

#include "poker/games/bonuses/jorvask/JVListeningPost.h"

namespace casino::poker {

class JV100ListeningPost : public JVListeningPost {
public:
    // Whether this round has brought a Jorvask in turbo.
    bool AnyJVHands() const { return atLeastOneJVHand; }

protected:
    void OnEnable() override;
    void GameStateCheck(const GameState& state) override;
    void AnnounceJV(int hand) override;

private:
    bool atLeastOneJVHand = false;
};

}  // namespace casino::poker
