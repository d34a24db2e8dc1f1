// The card picker with a button for each multiplier, which forces it on the next deal.
#pragma once

#include "engine/ui/Label.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"

namespace casino::poker {

class PSLPickHandScreen : public UpdatedPickScreenInterfaceBehaviour {
public:
    void Reset() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual void Multiply(int picked);
    virtual void ForgetMultipliers();
    virtual void UpdateLabel();

    engine::Ref<engine::Label> multiplyLabel;
    int multiply = 1;

private:
    std::vector<engine::Ref<engine::Button>> multiplyButtons;  // 1, then those of the bonus card
};

}  // namespace casino::poker
