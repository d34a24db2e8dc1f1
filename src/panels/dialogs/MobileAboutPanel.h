// The page about the app on a phone: its name, version and maker.
#pragma once

#include "foundation/dialogs/DialogPanel.h"

namespace casino {

class MobileAboutPanel : public DialogPanel {
public:
    static inline engine::Ref<MobileAboutPanel> instance;

protected:
    void OnWake() override { instance = this; }
};

}  // namespace casino
