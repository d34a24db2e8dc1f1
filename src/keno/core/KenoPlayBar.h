// The buttons and displays below a keno table: bets, picks, START, speed and volume, the win and the credits.
// It rolls a win up onto the credits, and the end of that moves the round on.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "foundation/Instance.h"
#include "foundation/catalogue/PlayMode.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino::keno {

class KenoPlayBar : public engine::Component {
public:
    static inline engine::Ref<KenoPlayBar> instance;
    static inline engine::Event<> OnQuickpickBegan;
    static inline engine::Event<> OnQuickpickEnded;
    static inline engine::Event<> OnRollupComplete;

    // Called as the phases of a round begin and end.
    virtual void EnablePlayBarButtons();
    virtual void DisablePlayBarButtons();
    virtual void EnableStartButton();
    virtual void DisableStartButton();
    virtual void EnableBetButtons();
    virtual void DisableBetButtons();
    void SetStartEnabled(bool enabled) { enabled ? EnableStartButton() : DisableStartButton(); }
    void SetEraseEnabled(bool enabled);
    void SetQuickPickEnabled(bool enabled);
    void ShowJam(bool shown);
    void ShowGameOver() { ShowGameOver(true); }
    void HideGameOver() { ShowGameOver(false); }

    virtual void SetBetLabel(int bet);
    virtual void SetWin(int amount);
    virtual void HideWin();
    void SetCredits(int credits);

    // Counts the win up from 0, and the credits by as much in the same time. Both end in one frame: first the
    // count of the win, which moves the round on, then that of the credits, which adds the win to them.
    virtual void Rollup(int winnings);
    virtual void RollupCredits(int totalWinnings);
    // Counts on from a win that shows already, and cannot be cut short by the player.
    void Rollup(int current, int winnings, std::function<void()> methodCallback);
    // Wins are counted in this label from now on. Null restores the bar's own.
    void RedirectWin(engine::Label* label);
    bool IsRollingUp() const { return winningsRollup.IsRunning() || creditsRollup.IsRunning(); }
    static float CalculateRollupDuration(int winnings);

    void SetTrainingMode(bool isTraining);
    GameSize GetGameSize() const { return gameSize; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override;
    void OnEnable() override;

    virtual void SetupButtons();
    virtual void StartButtonPressed();
    virtual void JamButtonPressed();
    // Hides COLLECT, which lies over START, at the end of the frame. Unless the round is still being posted,
    // START is enabled again by then, so the player does not see it disabled for a moment.
    void HideJam();
    virtual void EraseButtonPressed();
    virtual void QuickPickButtonPressed();
    virtual void GameInfoButtonPressed();
    virtual void BetMaxButtonPressed();
    virtual void BetOneButtonPressed();
    virtual void OnQuickPickComplete();
    virtual void OnBetChanged(int bet);
    virtual void RollupComplete();
    virtual void RollupCreditsComplete(int winnings);

    // A scene may lack any of the buttons.
    static void SetUsable(const engine::Ref<engine::Button>& button, bool enabled);
    // Shows the button of the number picker, but only to players who may force a draw.
    void ShowPickButton();
    void AllowQuickPick();

    engine::Ref<engine::Button> start, jam, erase, quickPick, betMax, betOne, info, pick, volume, speed;
    engine::Ref<engine::SceneObject> tapGuard;  // on START, shown when the button over START disappears
    engine::Ref<engine::Label> betLabel, winLabel, creditsLabel;
    bool quickPickEnablesBetting = true;
    bool prefixBetLabel = true;

private:
    void SetSpeed();
    void SetInitialSpeed();
    void SetVolume(int level);
    void SetInitialVolume();
    void ShowGameOver(bool shown);
    engine::Label& GetWinLabel() const;
    std::string SpeedKey() const;

    std::vector<engine::Ref<engine::SceneObject>> volumeGraphics, speedGraphics;  // one for each level
    engine::Ref<engine::SceneObject> gameOver;
    engine::Ref<engine::Label> otherWinLabel;
    GameSize gameSize = GameSize::Widescreen;

    int volumeLevel = 0;
    int speedLevel = 0;
    bool isTrainingModeActive = false;
    engine::Tween winningsRollup, creditsRollup;
};

}  // namespace casino::keno
