// Names a big win on a plate below the hands for a few seconds, once the player has had time to see the cards
// that made it. The round does not wait for it.
#pragma once

#include "engine/Engine.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class BigWinShow : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { engine::TheSounds().Stop(fanfare); }

private:
    void OnWin(int win);
    engine::Routine Show(int win);
    void Hide();

    engine::Ref<engine::SceneObject> plaque;
    engine::Ref<engine::Label> amount;
    std::string sound = "win-big";

    engine::ClipPtr loaded;
    engine::Voice fanfare;
    engine::RunningRoutine showing;
};

}  // namespace casino::poker
