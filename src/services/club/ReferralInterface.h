// Shows the member the code and the link with which their friends join.
#pragma once

#include "engine/ui/Label.h"
#include "services/club/SharingDialog.h"

namespace casino {

class ReferralInterface : public SharingDialog {
public:
    static inline engine::Ref<ReferralInterface> instance;

    void Show();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Copy(const engine::Label& label);

    engine::Ref<engine::Button> copyIDButton, copyURLButton;
    engine::Ref<engine::Label> codeText, linkText;
    engine::Ref<engine::SceneObject> copiedMark;
};

}  // namespace casino
