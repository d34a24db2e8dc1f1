// A panel that the player opens and leaves again. Its close button and Escape dismiss it, adverts keep away
// from it, and it closes when another scene opens.
//
//     <object name="About" stretch="0">
//       <DialogPanel trackedPanel="Dialog" openButton="AboutButton"/>
//       <use prefab="ui/dialog" title="About" hasCloseButton="true" active="false"/>
//     </object>
#pragma once

#include "foundation/dialogs/PanelObject.h"

namespace engine {
class Button;
}

namespace casino {

class DialogPanel : public PanelObject {
public:
    engine::Event<> OnClosed;

    // The open dialog that lies above all others; null when none is open.
    static DialogPanel* Topmost();
    // Whether a dialog or the alert is open: then Escape is meant for it, and not for what lies below.
    static bool TakesEscape();

    bool IsOpen() const { return isOpen; }
    virtual void Open();
    // Does nothing while it is closed.
    virtual void Close();
    void SetActive(bool isActive) { isActive ? Open() : Close(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    // Called when the player wants to leave.
    virtual void Dismiss() { Close(); }
    // Takes the closed panel off the screen, and calls Hide in the end.
    virtual void Disappear() { Hide(); }

    engine::Ref<engine::Button> openButton, closeButton;  // each can be missing

private:
    void OnBack();

    bool isOpen = false;
};

}  // namespace casino
