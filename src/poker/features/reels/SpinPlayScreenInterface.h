// The play bar of a table with reels: STOP while they turn, a turbo switch that all such games share, and the
// texts below the grid.
#pragma once

#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class GameState;

class SpinPlayScreenInterface : public PlayScreenInterfaceBehaviour {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnFrame() override;
    void SetInitialSpeed() override;
    void ToggleTurbo() override;
    void ShowStartWin(int win) override;
    void ShowWinnings(int Win) override;
    void HideWinnings() override;

private:
    void OnStateBegins(const GameState& state);
    void SetSpinTurbo(bool isOn);
    void SpinStop();
    engine::Routine HandleGameOverText();

    engine::Ref<engine::Button> StopButton;
    engine::Ref<engine::SceneObject> CenterMessage;
    engine::Ref<engine::Label> GamePaysLabel, invitation;
    bool alwaysInvites = false;  // also before the first game, and while the bet is changed

    engine::RunningRoutine inviting;
    double stateBegan = 0;
    bool gamePlayed = false;
};

}  // namespace casino::poker
