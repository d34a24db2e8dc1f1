// The sounds of a table on which each result of the draw has a clip of its own. The static operations do
// nothing at a table whose sounds are of another class.
#pragma once

#include <map>

#include "foundation/catalogue/GameFamily.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class Hand;

class ResultSounds : public AudioManagerBehaviour {
public:
    // Silent for a result without a clip.
    static void PlayWinSoundFromResult(HandResultType result);
    static void PlayLooseSound();
    // The lose clip for Nothing, else the result's.
    static void PlayWinOrLoss(HandResultType result);
    // The same, unless PlayIfAllHeld plays the all-held clip.
    static void PlayResultOf(const Hand& hand, HandResultType result);
    // For the dealer's PlayWinSound. The last hand is silent, since the roll-up follows it at once; a win
    // that was held whole has the all-held clip, where the scene names one.
    static void PlayForHand(int iHandIndex, HandResultType result);
    // The same, with the lose clip for a hand that wins nothing.
    static void PlayWinOrLossForHand(int iHandIndex, HandResultType result);
    // For a clip that several hands may ask for within a moment, and that is to be heard once.
    static void PlayUnlessJustPlayed(const std::string& clip);
    // For a hand's PlayResultSound: plays the all-held clip if this is the final win of a main hand that was
    // held whole, and says so.
    static bool PlayIfAllHeld(const Hand& hand, HandResultType result);
    static void PlayAllHeld();

    // For the dealer's MayStep and MayRollUp: whether a win or lose clip is playing, or the all-held one.
    static bool IsResultPlaying();
    static bool IsAllHeldPlaying();

    void PlayEvalWinSound(HandResultType result) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    void StopAllInternal() override;

    // The place of a result's clip among the win clips; -1 where it has none.
    virtual int GetClipIndex(HandResultType result, GameType type) const;

    std::string winClipName;  // followed by 1 for the best result, up to their count
    int winClipCount = 14;
    std::string looseClip = "hand-miss", allHeldClip;

private:
    struct Playing {
        double since;
        engine::Voice voice = {};
    };

    std::vector<std::string> winClips;
    std::map<std::string, Playing> lastPlayed;
    engine::Voice allHeldVoice;
};

}  // namespace casino::poker
