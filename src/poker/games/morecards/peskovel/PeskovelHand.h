// A hand of the two Peskovel games, and its view, which marks the place that the peek card has taken.
#pragma once

#include "poker/cards/HandResults.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class PeskovelHand : public Hand {
public:
    static bool IsTopAward(HandResultType result) { return IsNaturalRoyal(result); }

    void ReceiveEvaluation(HandResultType rResult) override;

protected:
    // The dealer plays one sound for a deal with the peek. Any other card is heard, even in turbo.
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

class PeskovelHandInterface : public StandardSplitHandInterfaceBehaviour {
public:
    // On a wild card the mark fades after a second.
    void ShowPeekIndicator(int iCard);
    // What the hand will be once the peek card has its place in it.
    void ShowResultWithPeek(HandResultType result);
    void HideHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<engine::Ref<engine::SceneObject>> peekIndicator;
};

}  // namespace casino::poker
