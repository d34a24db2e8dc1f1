// Vendrake's sounds: nine clips for the results, one for each place of a card, and those of the deal's win.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class VendrakeAudioManager : public ResultSounds {
public:
    // A result without a clip of its own gets the one for the hand's number.
    void PlayResult(HandResultType result, int hand);
    void PlayDealCard(int slot);
    void PlayDealtWinAllHeld() { PlayAllHeld(); }
    void PlayVendrakeSwap() { PlayClip(swapClicked); }
    void PlayInitialVendrake() { PlayClip(initialSwap); }
    // Both last until their roll-up ends.
    void PlayCoinShower() { PlayOn(countVoice, coinShower); }
    engine::Routine PlayDealCreditsRollup();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    std::vector<std::string> dealCardSounds;
    std::string swapClicked, initialSwap, dealCredits, dealCreditsEnd, coinShower;
    engine::Voice countVoice;
};

}  // namespace casino::poker
