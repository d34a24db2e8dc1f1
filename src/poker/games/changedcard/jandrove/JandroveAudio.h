// Jandrove's sounds: paper that folds, a rising note for each row of the pays, and a clip for each result.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class JandroveAudio : public ResultSounds {
public:
    static void PlayFlipFromTargetEval(HandResultType result);
    static void PlayUnflip();
    // The lowest row is 1; 0 is silent.
    static void PlaySideCatHighlighted(int height);

protected:
    void OnStart() override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    std::vector<std::string> flipClips = Numbered("jandrove-flip-", 1, 3);
    std::vector<std::string> sideCatClips = Numbered("jandrove-row-", 1, 13);
    std::string unflipClip = "jandrove-unflip";
};

}  // namespace casino::poker
