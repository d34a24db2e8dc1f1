// The info panel of the game with free games: a button changes between the normal pays and the doubled ones.
#pragma once

#include <string>
#include <vector>

#include "keno/core/KenoGameInfo.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoGameInfo : public KenoGameInfo {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnMorePaysClicked();

    engine::Ref<engine::Button> morePaysButton;
    engine::Ref<engine::Label> morePaysText;
    std::vector<std::string> morePaysInfo;  // while the normal pays show, and while the doubled ones do
    bool showFreePlayPays = false;
};

}  // namespace casino::keno
