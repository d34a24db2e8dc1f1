// A menu that a button in the corner of the screen slides in and out, though not in the middle of a round. The
// button keeps off the game's own screens, and off the dialogs over lobby and table.
#pragma once

#include "foundation/dialogs/SlidingPanel.h"

namespace casino {

class CornerMenu : public SlidingPanel {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnLateFrame() override;

    // Whether the menu is opened by its button where the player is.
    virtual bool HasButton() const { return true; }
    void ShowMenuButton();

    engine::Ref<engine::Button> menuButton;

private:
    void MenuButtonPressed();
    void Reset();
    // One of the game's own screens covers the table, or has closed.
    void SetCovered(bool isSo);
    void SetZoomed(bool isSo);
    bool IsInShade() const;

    bool isCovered = false, zoomed = false;
};

}  // namespace casino
