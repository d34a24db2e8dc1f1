// The partner's sign-in page. It signs nobody in, and only remembers the user name on this device.
#pragma once

#include "engine/ui/TextField.h"

namespace casino {

class OrmundMotherLogin : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::TextField> username;
};

}  // namespace casino
