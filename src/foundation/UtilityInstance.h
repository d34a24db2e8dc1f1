// Runs a call at the end of the current frame, after everything else in it. The call goes with the scene that
// is open.
#pragma once

#include <functional>

#include "engine/core/Component.h"

namespace casino {

class UtilityInstance : public engine::Component {
public:
    static void WaitForEndOfFrame(std::function<void()> call);

private:
    engine::Routine CallAtEndOfFrame(std::function<void()> call);

    static inline engine::Ref<UtilityInstance> instance;
};

}  // namespace casino
