// Asks the operator for a member's balance and hands it to the menu, in a family's first scene, which has no
// table to do so.
#pragma once

#include "engine/core/Component.h"
#include "webclient/RunningGame.h"

namespace casino::keno {

class FamilyBalance : public engine::Component, public RunningGame {
public:
    Game GetGame() const override;
    void SetTrackedCredits(int credits) override;

    // No round is played here.
    void ActivateOfflineCredits() override {}
    void DeactivateOfflineCredits() override {}
    bool IsUsingOfflineCredits() const override { return false; }
    bool IsPlaying() const override { return false; }
    int PayWinningsSoFar() override { return 0; }
    void FinishServerConnectionState() override {}

protected:
    void OnWake() override { RunningGame::instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    static bool IsDue();
    static void Request();
};

}  // namespace casino::keno
