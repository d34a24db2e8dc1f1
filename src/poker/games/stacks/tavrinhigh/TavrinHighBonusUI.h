// The panels beside Tavrin High's tower. The upper one shows the trigger cards, or calls for their hold, or
// says what the stack has won; the lower one counts hands.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

class TavrinHighBonusUI : public engine::Component {
public:
    // Shows the panels at rest: what brings the stack, and how many hands can play.
    void ShowOffer(bool areDeuces, int maxHands);
    void BonusHandsAvailable(int dealtCards, int hands);
    void ShowAttentionBox(bool isShown);
    // Shakes the attention box, which now adds that the stack would be lost.
    void Warn();
    // stackedHands is how many hands are drawn to; 0 without the stack.
    void DrawBegins(int stackedHands);
    void RollupBegins(int bonusHands, int hands, int bonusWin);

protected:
    void Describe(engine::Fields& fields) override;

private:
    void ShowAbove(const engine::SceneObject& panel) const;
    void ShowHands(std::string_view before, int hands) const;

    engine::Ref<engine::SceneObject> betTriggerInfo, attentionInfo, handsAwardedInfo, attentionLabel,
        handsInfo;
    engine::Ref<engine::Picture> triggerPicture, attentionPicture;
    engine::Ref<engine::Label> triggerText, attentionText, awardedText, awardedWin;
    engine::Ref<engine::Label> handsBefore, handsNumber;
    std::string pictures;  // followed by "aces-2" up to "deuces-3"

    bool deuces = false;
    int handsOnOffer = 0;
};

}  // namespace casino::poker
