#include "engine/Engine.h"
#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "foundation/dialogs/DialogPanel.h"

namespace casino {

// Lets Escape press the button beside it, which closes one of the table's own panels, unless the key is meant
// for a dialog or the alert above.
class PressedByEscape : public engine::Component {
protected:
    void OnEnable() override {
        Listen(engine::TheInput().OnBack, [this] {
            if (DialogPanel::TakesEscape()) return;
            if (auto& button = Need<engine::Button>(); button.IsAlive()) button.Click();
        });
    }
};

REGISTER_COMPONENT(PressedByEscape);

}  // namespace casino
