// Ostrevan's sounds: each result has a clip of its own, and a winning hand that was held whole has a fanfare.
#pragma once

#include <string>
#include <vector>

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class OstrevanAudioManager : public ResultSounds {
public:
    OstrevanAudioManager() { allHeldClip = "ostrevan-all-held"; }
    static OstrevanAudioManager& Get() { return dynamic_cast<OstrevanAudioManager&>(*instance); }

    // Cuts off the last win sound if it is still playing.
    void PlayWinSoundFromResult(HandResultType result);

protected:
    void OnStart() override;
    bool IsBonusDealt() const override;
    // For each of the category sounds, the results that play it.
    using Categories = std::vector<std::vector<HandResultType>>;
    virtual const Categories& GetCategories() const;

private:
    std::vector<std::string> categorySounds = Numbered("ostrevan-win-", 0, 13);
    std::string loserSound = "ostrevan-lose";
    engine::Voice winSource;
};

}  // namespace casino::poker
