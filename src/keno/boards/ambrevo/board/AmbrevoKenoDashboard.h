// The controls of one of Ambrevo's boards, which open it for picking: the board grows over its half of the
// table, and gets buttons to clear it, to pick at random and to close it again.
#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Button.h"

namespace casino::keno {

class AmbrevoKenoBoard;

class AmbrevoKenoDashboard : public engine::Component {
public:
    void Show() { SetVisible(true); }
    void Hide() { SetVisible(false); }
    void AllowTouch(bool allowed) const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { closedPosition = boardTransform->Position(); }
    void OnEnable() override;

private:
    void SetVisible(bool visible);

    engine::Ref<AmbrevoKenoBoard> board;
    engine::Ref<engine::SceneObject> boardTransform, panel;
    engine::Ref<engine::SceneObject> openPlace;  // the open board is centred on it
    engine::Ref<engine::Button> clearButton, autopickButton, exitButton, expandButton;
    engine::Vec2 closedPosition;
};

}  // namespace casino::keno
