// Jandrove's feature: a dealt card flips to its neighbour, and until the draw a box lets the player take the
// flip back and make it again. Each time the card folds over, and a light walks the pays from the old result
// to the new one.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/cards/Card.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/changedcard/jandrove/JandroveFlips.h"

namespace casino::poker {

class JandroveBonusFeature : public BusListener {
public:
    static inline engine::Ref<JandroveBonusFeature> instance;

    // The flip that hand 0 earns as it was dealt.
    static std::optional<JandroveBonusHand> AnalyseHands();
    void ActivateFlipFeature(const JandroveBonusHand& flip);
    // Both do nothing while a card is still folding.
    void Flip() { Switch(true); }
    void Unflip() { Switch(false); }

    bool FlipFeatureActive() const { return flipBoxActive->IsSwitchedOn(); }
    engine::Routine WaitForFlip();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void Switch(bool toFlipped);
    engine::Routine ShowSwitch(std::string oldFace, HandResultType oldResult);
    engine::Routine FoldCard(std::string oldFace);
    engine::Routine ScrollHandGuideHighlights(HandResultType current, HandResultType target);
    void ShowBox(bool hasFlip);

    engine::Ref<engine::SceneObject> flipBoxWaiting, flipBoxActive, crane;
    engine::Ref<engine::SceneObject> lotus;  // in the place of the buttons
    engine::Ref<engine::Picture> originalCard, flipCard;
    engine::Ref<engine::Button> flipButton, unflipButton;
    engine::Ref<engine::Label> caption;
    engine::Ref<engine::SceneObject> payRows;  // has a FlashingRow for each result, named after it
    // The mark goes onto the card, with the others inside it. The flap is half of a face.
    engine::Ref<engine::SceneObject> cardMark, cardFold;
    engine::Ref<engine::Picture> flap, underFlap;

    int flipCardIndex = 0, cardOriginal = 0, cardFlip = 0;  // a slot and two evaluation codes
    bool isFlipped = false, isFlipping = false;
};

}  // namespace casino::poker
