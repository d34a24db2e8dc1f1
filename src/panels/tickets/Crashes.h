// The crashes of earlier runs, for developers.
#pragma once

#include "engine/core/Component.h"

namespace casino {

// Lists the crashes on the screen, each to be logged or removed. Without any, the list is hidden.
class Crashes : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    void HideWhenEmpty();

    engine::Ref<engine::SceneObject> crashRow;  // the template
    size_t listed = 0;
};

// Writes the crashes to the log, and so into the next bug ticket.
class CrashReporter : public engine::Component {
protected:
    void OnStart() override;
};

}  // namespace casino
