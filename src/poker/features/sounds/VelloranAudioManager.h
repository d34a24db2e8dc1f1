// The sounds of a table with a win clip for each group of results, of which only one plays at a time, and
// with bets that climb a scale. The scene names a voice, and the clips are VOICE-win-0 to 16, VOICE-lose and
// VOICE-bet-0 onwards.
#pragma once

#include "poker/cards/HandResultType.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class VelloranAudioManager : public AudioManagerBehaviour {
public:
    void BetUp(int betIndex) const { PlayEntry(betSounds, betIndex); }
    void PlayLoseSound() const { PlayClip(loseSound); }

    // Each takes the place of the win clip before it.
    void PlayWinSoundFromResult(HandResultType result);
    void PlayDealtWinner() { PlayOn(winSource, DealWinSound); }
    bool isPlayingWinSound() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    void StopAllInternal() override;

private:
    std::string voice;
    int betSteps = 0;
    std::string bonusWin;  // where given, for every result that only the bonus rows have

    std::vector<std::string> categorySounds, betSounds;
    std::string loseSound;
    engine::Voice winSource;
};

}  // namespace casino::poker
