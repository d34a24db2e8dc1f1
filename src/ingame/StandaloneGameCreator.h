// Stands in a game's scene that is opened by itself, without the app around it, and makes it a game for
// practice whose credits never run out.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class StandaloneGameCreator : public engine::Component {
public:
    static inline engine::Ref<StandaloneGameCreator> instance;

    bool doSetStandalone = true;

    void ResetCredits() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnStart() override;

private:
    static void SetupStandaloneGame();
};

}  // namespace casino
