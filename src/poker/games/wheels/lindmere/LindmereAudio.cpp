// The house's sounds for the hands. Those of the eights are heard once, however many hands have them.
#include "engine/core/Fields.h"
#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class LindmereAudio : public ResultSounds {
    void OnStart() override {
        ResultSounds::OnStart();
        Preload({"lindmere-earned", "lindmere-music", "lindmere-swirl", "lindmere-wedge", "lindmere-again",
                 "lindmere-fireball", "lindmere-flip", "lindmere-count", "lindmere-counted", "lindmere-end"});
    }
};

REGISTER_COMPONENT(LindmereAudio);

}  // namespace casino::poker
