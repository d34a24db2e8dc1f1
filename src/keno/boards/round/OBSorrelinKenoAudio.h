// The sounds of keno on several boards: hits climb a scale on each board, and ring brighter once they pay.
#pragma once

#include <string>
#include <vector>

#include "keno/core/KenoAudio.h"

namespace casino::keno {

class OBSorrelinKenoAudio : public KenoAudio {
public:
    // For a board that sparkles.
    static engine::Voice PlayBoardWin();
    // For the hit with that index, on a board that has no win yet and on one that has. Beyond the end of its
    // list the last clip plays.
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
