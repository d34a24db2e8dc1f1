// A dialog of the club with something to show to friends. It waits while that is shared, and then closes.
#pragma once

#include "engine/ui/Button.h"
#include "foundation/dialogs/DialogPanel.h"

namespace casino {

class SharingDialog : public DialogPanel {
public:
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    virtual void OnShared() { Dismiss(); }

    std::string sharedLink, sharedPicture;

private:
    void OnShareClicked();

    engine::Ref<engine::Button> shareButton;
    engine::Ref<engine::SceneObject> containerObject;
};

}  // namespace casino
