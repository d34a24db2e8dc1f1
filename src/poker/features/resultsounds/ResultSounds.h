// The sounds of a table on which each result of the draw has a clip of its own. The static operations do
// nothing at a table whose sounds are of another class.
#pragma once

#include <map>
#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class ResultSounds : public AudioManagerBehaviour {
public:
    // Nothing for a result without a clip.
    static void PlayWinSoundFromResult(HandResultType result);
    static void PlayLooseSound();
    // For the dealer's PlayWinSound. The last hand is silent, since the roll-up follows it at once.
    static void PlayForHand(int iHandIndex, HandResultType result);
    // For what several hands may ask for within a moment, and is to be heard once.
    static void PlayUnlessJustPlayed(const std::string& clip);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

    // The place of a result's clip among the win clips; -1 where it has none.
    virtual int GetClipIndex(HandResultType result, GameType type) const;
    static int IndexIn(std::span<const HandResultType> results, HandResultType result);

    std::string winClipName;  // followed by 1 for the best result, up to 14
    std::string looseClip = "hand-miss";

private:
    std::vector<std::string> winClips;
    std::map<std::string, double> lastPlayed;
};

}  // namespace casino::poker
