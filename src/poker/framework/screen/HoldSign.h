// Tells a newcomer what DRAW does not say: a sign shows over it while a hand waits with no card held. Once
// cards have been held in a few rounds on this device, it stays away.
#pragma once

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class HoldSign : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnLateFrame() override;

private:
    void OnDrawBegins();
    bool IsDue() const;

    engine::Ref<engine::SceneObject> sign;  // none where the table says it in its own way
};

}  // namespace casino::poker
