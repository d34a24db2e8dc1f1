// An info panel whose table can be switched to the pays of the free games.
#pragma once

#include "engine/ui/Button.h"
#include "keno/cards/displays/KorvelleKenoGameInfo.h"

namespace casino::keno {

class KorvelleHalvessaKenoGameInfo : public KorvelleKenoGameInfo {
public:
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void SwitchPays(bool isBonus);

    engine::Ref<engine::Button> morePaysButton;
    engine::Ref<engine::SceneObject> bonusNote;
    bool showBonus = false;
};

}  // namespace casino::keno
