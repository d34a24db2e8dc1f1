// Tolvane's sounds: a clip for each row of the pay table, and the music of the pick bonus.
#pragma once

#include <string>
#include <vector>

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class TLVAudioManager : public AudioManagerBehaviour {
public:
    static inline engine::Ref<TLVAudioManager> instance;

    void PlayEvalWinSound(HandResultType result) override;
    void PlayBonusInit() const { PlayClip("tolvane-bonus"); }
    // Ends the loop that is playing, and starts this one unless its name is empty.
    void PlayAudioLoop(std::string_view loop);

protected:
    void OnWake() override;
    void OnStart() override;
    void StopAllInternal() override;
    bool IsBonusDealt() const override;

private:
    std::vector<std::string> evalWinSounds = Numbered("tolvane-win-", 0, 12);
    engine::Voice evalWinSource, loopSource;
};

}  // namespace casino::poker
