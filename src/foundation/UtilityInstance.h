// Runs a call at the end of the current frame, after everything else in it. If the open scene closes first,
// the call is dropped.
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
