// The play bar of PSL keno, whose JAM also shows during the draw, and makes it four times as fast.
#pragma once

#include "keno/cards/zp/ZPKenoPlayBar.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class PSLKenoPlayBar : public ZPKenoPlayBar {
protected:
    void OnEnable() override;
    void JamButtonPressed() override;

private:
    void OnGameStateBegins(KenoGameStateManager::GameState state);
};

}  // namespace casino::keno
