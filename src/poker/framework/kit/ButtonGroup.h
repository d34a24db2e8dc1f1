// Buttons that are disabled together for a while, and then restored. Whether each is usable is kept in the
// button itself, and may change meanwhile: a deal button that was enabled during a pause is enabled after it,
// and a second pause cannot store "all disabled".
#pragma once

#include <initializer_list>
#include <vector>

#include "engine/ui/Button.h"

namespace casino::poker {

class ButtonGroup {
public:
    // The buttons come back when no reason is left.
    enum class Reason { Pause, Picker, Feature };

    // Absent buttons are left out.
    void Add(const engine::Ref<engine::Button>& button);
    void Add(std::initializer_list<engine::Ref<engine::Button>> more);

    // Each button's own setting.
    void SetUsable(bool isUsable) const;

    void Disable(Reason reason = Reason::Pause);
    void Restore(Reason reason = Reason::Pause);
    bool IsDisabled() const { return reasons != 0; }

private:
    void Apply() const;

    std::vector<engine::Ref<engine::Button>> buttons;
    unsigned reasons = 0;  // one bit each
};

// For buttons that a scene may leave out.
void SetUsable(const engine::Ref<engine::Button>& button, bool isUsable);
void SetShown(const engine::Ref<engine::Button>& button, bool isShown);

}  // namespace casino::poker
