// The knights on Mendrix's wall. They rise, lift their trumpets, unfurl their banners and blow as the count
// of royal cards goes from two to five, and they sound a call for each such card that is found.
#pragma once

#include <deque>

#include "engine/animation/Animator.h"
#include "engine/sound/SoundMixer.h"

namespace casino::poker {

class MendrixKnightController : public engine::Component {
public:
    // Plays the levels up to this one, one after the other.
    void PlayKnightAnimation(int royalCards);
    void ResetKnights();
    // It waits for the calls before it.
    void PlayRFCardsDealtSound(int royalCards) { calls.push_back(royalCards); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnFrame() override;

private:
    void Play(int clipLevel, bool isReverse);

    std::vector<engine::Ref<engine::Animator>> knights;
    std::string knightClips, trumpetClips;  // followed by the level

    static constexpr int atEase = 1, top = 5, topPlays = 6;
    int level = atEase, goal = atEase, topPlayed = 0;
    std::deque<int> calls;
    engine::Voice trumpet;
};

}  // namespace casino::poker
