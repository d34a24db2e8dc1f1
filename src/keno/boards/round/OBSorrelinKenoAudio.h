// The sounds of keno on several boards: hits climb a scale on each board, and ring brighter once they pay.
#pragma once

#include <string>
#include <vector>

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class OBSorrelinKenoAudio : public KenoAudio {
public:
    // Plays the sound of a board that sparkles.
    static engine::Voice PlayBoardWin();
    // These play the clip for the hit with that index: the first on a board that has no win yet, the second
    // on one that has. Beyond the end of the list the last clip plays.
    static void PlayBoardWinClip(int index);
    static void PlayBoardWinAltClip(int index);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    void OnBeginDrawAnimation() override;

private:
    static void PlayFromList(const std::vector<std::string>& clips, int index);

    std::string boardWinClip;
    std::vector<std::string> boardWinClips, boardWinAltClips;
};

}  // namespace casino::keno
