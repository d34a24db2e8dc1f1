// One of the eighty numbers on a keno board: whether the player picked it, and whether it was drawn. It
// reports to the board that it lies on; elsewhere it is only for show, and needs neither button nor label.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
class Picture;
}  // namespace engine

namespace casino::keno {

class KenoBoard;
class SpotLook;

class KenoBoardValue : public engine::Component {
public:
    int number = 0;

    bool IsPicked() const { return isPicked; }
    bool IsHit() const { return isHit; }

    virtual void Pick(bool doPick, bool silent);
    virtual void ClearPick() { Pick(false, true); }
    virtual void SetHit(bool hit);
    // Swells up over its neighbours, with sparks behind it.
    virtual void Shine();
    void SetPicking(bool enabled);

    // Null restores the nearest look among the spot's parents.
    void SetLook(SpotLook* newLook);
    SpotLook* GetLook() const { return look.Get(); }
    // Hidden for as long as something else lies on the spot.
    void ShowNumber(bool shown);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    virtual void OnButtonPressed();
    virtual void ShowLook();

    bool isPicked = false;
    bool isHit = false;
    engine::Ref<KenoBoard> board;
    engine::Ref<SpotLook> look;
    int place = 0;                               // its index among the spots, to return to after Shine
    engine::Ref<engine::SceneObject> pickBadge;  // for games that mark picks with something of their own
    engine::Ref<engine::Label> numberLabel;
    engine::Ref<engine::Picture> background;
    engine::Ref<engine::Button> pickButton;
};

}  // namespace casino::keno
