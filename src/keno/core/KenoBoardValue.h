// One of the eighty numbers on a keno board: whether the player picked it, and whether it was drawn. It
// tells the board that it lies on; on anything else it only shows, and needs neither button nor label.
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

    // Null: the nearest set above it again.
    void SetLook(SpotLook* newLook);
    SpotLook* GetLook() const { return look.Get(); }
    // For as long as something else lies on the spot.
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
    int place = 0;                               // among the spots, when it does not shine
    engine::Ref<engine::SceneObject> pickBadge;  // for games that mark picks with something of their own
    engine::Ref<engine::Label> numberLabel;
    engine::Ref<engine::Picture> background;
    engine::Ref<engine::Button> pickButton;
};

}  // namespace casino::keno
