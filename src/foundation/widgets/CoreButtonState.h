// A button with several looks, of which the app chooses one.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Button.h"

namespace casino {

class CoreButtonState : public engine::Button {
public:
    // A state without a picture changes nothing.
    void SetState(int newState);
    int GetState() const { return state; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { SetState(defaultState); }

private:
    std::vector<std::string> buttonStates;  // a picture for each
    int defaultState = 0;
    int state = 0;
};

}  // namespace casino
