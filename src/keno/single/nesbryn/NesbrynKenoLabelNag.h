// The lights around the rule of the last ball: a plain one, one for a last ball that has hit, and lightning.
// A new bet or a new draw puts them out.
#pragma once

#include "engine/core/Component.h"

namespace casino::keno {

class NesbrynKenoLabelNag : public engine::Component {
public:
    static inline engine::Ref<NesbrynKenoLabelNag> instance;

    void ShowLabels(bool show, bool win);
    void ShowLightning(bool show) { nesbrynKenoLighningLabel->SetActive(show); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;
    void OnStart() override { ShowLabels(true, false); }

private:
    engine::Ref<engine::SceneObject> nesbrynKenoLabel, nesbrynPayoutLabel, nesbrynKenoLighningLabel;
};

}  // namespace casino::keno
