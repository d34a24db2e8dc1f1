// The show of a win: the spots that hit shine in turn while it is counted, and a big win is counted over the
// board too.
#pragma once

#include "engine/Engine.h"
#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/sound/SoundMixer.h"
#include "keno/core/KenoGameStateManager.h"

namespace engine {
class Label;
}

namespace casino::keno {

class KenoBoardValue;

class KenoWinShow : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { engine::TheSounds().Stop(fanfare); }

    virtual void OnGameStateBegins(KenoGameStateManager::GameState state);
    virtual void OnRollupComplete();
    virtual void Hide();
    virtual std::vector<engine::Ref<KenoBoardValue>> GetShiningSpots() const;

private:
    void Show();
    void StopCounting();
    // The plaque and its fanfare end together.
    void FadePlaque();
    void ClosePlaque();
    engine::Routine ShineHits();
    engine::Routine CountOverBoard(int winnings);

    engine::Ref<engine::SceneObject> plaque;
    engine::Ref<engine::Label> amount;
    bool shinesHits = true;  // false where several boards show their hits themselves

    bool hasShown = false;
    engine::Tween count;
    engine::Voice fanfare;
    engine::RunningRoutine shining, counting;
};

}  // namespace casino::keno
