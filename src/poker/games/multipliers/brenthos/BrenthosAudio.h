// The sounds of a table with travelling badges: one voice for the badges, and a clip for each result.
#pragma once

#include <string>

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class BrenthosAudio : public ResultSounds {
public:
    BrenthosAudio() { useEvalWinSounds = true; }

    static BrenthosAudio& Instance();

    // Each of these clips cuts off the one before.
    void PlayMultiAppears() { PlayOn(multiSource, multiAppear); }
    void PlayMultiMove() { PlayOn(multiSource, multiMove); }
    void PlayMultiLeave() { PlayOn(multiSource, multiLeave); }
    void PlayMultiWin() { PlayOn(multiSource, multiWin); }
    double GetMultiWinLength() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    std::string multiAppear, multiMove, multiLeave, multiWin;
    engine::Voice multiSource;
};

}  // namespace casino::poker
