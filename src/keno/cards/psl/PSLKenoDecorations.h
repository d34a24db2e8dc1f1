// What keeps the wheel of PSL keno in motion between its turns.
#pragma once

#include "engine/core/Component.h"
#include "foundation/widgets/Blinker.h"

namespace casino::keno {

// Switches its object on and off, a second each.
class PSLKenoFlasher : public Blinker {
public:
    PSLKenoFlasher();
};

// Makes its object a quarter wider and narrow again, over and over.
class PSLKenoStretcher : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    engine::Ref<engine::SceneObject> stretchObject;
    float stretchRate = 1, stretchDelay = 0;  // seconds
};

}  // namespace casino::keno
