// Exists only while a game's scene is open on its own, without the app around it: the game is then one for
// practice, whose credits never run out. Games ask here; ingame/PracticeGame does the work.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class StandaloneGameCreator : public engine::Component {
public:
    static inline engine::Ref<StandaloneGameCreator> instance;

    bool doSetStandalone = true;

protected:
    void OnWake() override { instance = this; }
};

}  // namespace casino
