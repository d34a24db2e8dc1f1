// Quelder's big win under the bonus bet: a plate flies in from the launch pad, flares up and flies back. This
// takes the place of the show that other games have, and the round does not wait for it.
#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/lines/LineGame.h"
#include "poker/framework/screen/BigWinShow.h"

namespace casino::poker {

class GameState;

class QuelderBigWin : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override { engine::TheSounds().Stop(fanfare); }

private:
    void OnStateBegins(const GameState& state);
    engine::Routine Fly();
    void Hide();

    engine::Ref<LineGame> game;
    engine::Ref<BigWinShow> houseShow;
    engine::Ref<engine::SceneObject> plate, flames;
    engine::Ref<engine::Label> amount;
    std::vector<engine::Ref<engine::SceneObject>> path;  // beside the plate, from the pad on
    std::string sound;
    engine::Voice fanfare;
    engine::RunningRoutine flying;
};

}  // namespace casino::poker
