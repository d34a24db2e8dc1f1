// Announces a bonus across the board before it is played.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace casino::keno {

class BonusBanner : public engine::Component {
public:
    static inline engine::Ref<BonusBanner> instance;

    // Lasts until the bonus may begin.
    engine::Routine BonusAnimation();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }

private:
    engine::Ref<engine::SceneObject> banner;
    std::string sound;
    float seconds = 1;
};

}  // namespace casino::keno
