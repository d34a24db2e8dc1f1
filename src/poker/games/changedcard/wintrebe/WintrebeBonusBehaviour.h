// Wintrebe's feature: the fifth card of a triggered deal comes out of the crystal ball, is marked on every
// hand, and until the draw the player may step it through all other cards of the pack.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class WintrebeBonusBehaviour : public BusListener {
public:
    static inline engine::Ref<WintrebeBonusBehaviour> instance;

    // True from the end of the reveal until the round is decided.
    bool BonusActive() const { return choosing->IsSwitchedOn(); }
    // The reveal; the fifth card is dealt when it ends.
    engine::Routine TriggerBonus();
    // Steps the fifth card by 1 or -1 through spades, clubs, hearts and diamonds, each from two to ace.
    void SetWintrebe(int step);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;
    void OnLateFrame() override;

private:
    void SetChoosing(bool isOn);
    void ShowMarks(bool areShown);

    engine::Ref<engine::SceneObject> waiting, choosing;  // the first shows whether the bonus is bet
    engine::Ref<engine::SceneObject> mist, flyingCard;
    engine::Ref<engine::Picture> vision;  // the fifth card, in the ball
    engine::Ref<engine::Button> prevCardButton, nextCardButton;
    // One on each fifth card, with a "Veil" that stands for its back.
    std::vector<engine::Ref<engine::SceneObject>> handNotifications;
};

}  // namespace casino::poker
