// The sounds of a game with many hands: a clip for each result, and for each step of the bet. The static
// operations do nothing at a table whose sounds are of another class.
#pragma once

#include <map>
#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class KM100_AudioManagerBehaviour : public AudioManagerBehaviour {
public:
    static void PlayBetPerHand(int bet);
    static void PlaySelectHands(int hands);
    static void PlayLooseSound();
    static void PlayWinSoundFromResult(HandResultType result);
    // For what several hands may ask for within a moment, and is to be heard once.
    static void PlayUnlessJustPlayed(const std::string& clip);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

    // The place of a result's clip among the win clips; -1 where it has none.
    virtual int GetClipIndex(HandResultType result, GameType type) const;
    static int IndexIn(std::span<const HandResultType> results, HandResultType result);

    std::vector<std::string> winClips = Numbered("many-win-", 1, 14);
    std::vector<std::string> BetPerHandClips = Numbered("many-bet-", 1, 7);
    std::string looseClip = "many-miss", HandsOneClip = "many-hands-one", HandsOtherClip = "many-hands-more";

private:
    static KM100_AudioManagerBehaviour* Sounds();

    std::map<std::string, double> lastPlayed;
};

}  // namespace casino::poker
