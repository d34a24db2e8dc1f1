// PSL keno's panel for testers, which can also force the multiplier of the next round, from 2 to 5.
#pragma once

#include "engine/ui/Button.h"
#include "keno/core/KenoPickScreen.h"

namespace casino::keno {

class PSLKenoPickScreen : public KenoPickScreen {
public:
    // 1: none is forced.
    int GetPSLMultiplier() const { return multiplier; }
    void Clear() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void IncrementMultiplier() { SetMultiplier(multiplier % 5 + 1); }
    void SetMultiplier(int value);

    engine::Ref<engine::Button> multiplierButton;
    int multiplier = 1;
};

}  // namespace casino::keno
