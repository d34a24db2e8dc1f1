// The control bar of a poker table: the deal, draw and jam buttons, the displays of credits, bet and win with
// the roll-up, speed and volume, and the buttons that open the panels. It turns presses into changes of
// state, and otherwise does what the bus tells it. A scene may leave out any button or label.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Tween.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Label.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/widgets/CoreButtonState.h"
#include "foundation/widgets/TapGuard.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class PlayScreenInterfaceBehaviour : public BusListener {
public:
    static inline engine::Ref<PlayScreenInterfaceBehaviour> instance;

    GameSize gameSize = GameSize::Widescreen;
    bool useStoplight = true;  // whether the trainer is on, unless the service says otherwise

    // Deals, if a deal is awaited and the credits cover the present bet.
    virtual void Deal();
    // Draws. Where there is a strategy trainer, it judges the holds first.
    virtual void Draw();
    // Whether a draw is awaited and no feature keeps DRAW disabled. What covers or hides the whole bar does
    // not count.
    bool IsDrawAwaited() const;
    // Ends the roll-up at once.
    virtual void Jam();
    // A card of hand 0 has been held or released.
    virtual void CardClicked() {}
    // Only training offers the card picker.
    virtual void SetTrainingMode(bool isTrainingMode);

    virtual void DisableAllControls() { controls.Disable(ButtonGroup::Reason::Feature); }
    virtual void RestoreAllControls() { controls.Restore(ButtonGroup::Reason::Feature); }

    struct RollUp {
        int from = 0, to = 0;  // on the win display
        float seconds = 0;
        float delay = 0;
        bool movesCredits = true;  // false: only the win display counts, and nothing is paid at the end
    };
    // Replaces one that is still running. RollUpFinished follows.
    void StartRollUp(const RollUp& rollUp);
    bool IsRollingUp() const { return counting.IsRunning(); }
    // For a feature that wins after the roll-up, while it delays the round's end: counts on from what is
    // credited to the round's total, with COLLECT and the big win as in the first count.
    enum class CountSound { Usual, None };
    engine::Routine CountOn(CountSound sound = CountSound::Usual);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnLateFrame() override;

    virtual void SetupButtons();
    bool CanAffordDeal() const;
    virtual void ReallyDraw();
    // Called when DRAW is pressed again while the cards come, at a table with jamsDraw.
    virtual void JamDraw();
    bool ShouldSkipStoplight() const;

    virtual void EnableDealButton();
    virtual void EnableDrawButton();
    virtual void SetDealButtonEnabled();
    virtual void SetDealButtonDisabled();
    virtual void SetJamButtonEnabled();
    virtual void SetJamButtonDisabled();
    virtual void EnablePickButton();
    virtual void DisablePickButton();
    virtual void EnableMoreGamesButtons() { panelButtons.SetUsable(true); }
    virtual void DisableMoreGamesButtons() { panelButtons.SetUsable(false); }

    virtual void MoreGames();
    virtual void SeePays();
    virtual void Help();
    virtual void PickButtonClicked();

    virtual void SetInitialSpeed();
    virtual void SetSpeed();
    virtual void ToggleTurbo();
    void SetVolume(int level);

    // The displays.
    virtual void SetCash(int iCash);
    virtual void SetTotalBet(const std::string& iTotalBet);
    virtual void ShowWinMoneyLabel(int iCash);
    virtual void ShowWinnings(int Win);
    virtual void HideWinnings();
    virtual void HideGameOver();
    virtual void OnPaytableSet(const Paytable&) { bInitialized = true; }

    virtual void RollUpWinnings(const WinningsInfo& I);
    // Counts from what is credited already up to the round's total.
    virtual RollUp GetRollUpFor(const WinningsInfo& I) const;
    virtual void ShowStartWin(int /*win*/) {}
    virtual void ShowFinalWin(int /*win*/) {}

    engine::Ref<engine::Button> buttonDeal, buttonDraw, buttonJam, buttonPick;
    engine::Ref<engine::Button> buttonMoreGames, buttonBigMoreGames, buttonSeePays, buttonHelp;
    engine::Ref<engine::Button> buttonSpeed, buttonVolume;
    engine::Ref<CoreButtonState> buttonTurbo;
    std::vector<engine::Ref<engine::SceneObject>> speedGraphics, volumeGraphics;  // one for each level
    engine::Ref<engine::Label> betLabel, textWin, textCredit;
    engine::Ref<engine::SceneObject> textGameOver;
    bool PrefaceBetWithBetWord = true;
    float NonTurboSpeed = 0.03f;  // seconds per card, while the turbo button is off
    bool keepsWin = false;        // bets leave the last win on its display
    bool savesTurbo = false;      // the turbo button chooses between level 1 and turbo, and that is stored
    bool jamsDraw = false;        // during the draw, DRAW says FASTER and hurries the cards
    float jamTimePerCard = 0;     // seconds; 0 is instant
    std::string jamClip;

    ButtonGroup controls;  // all but the turbo button
    int speedLevel = 1, volumeLevel = 0;
    bool bInitialized = false;  // a paytable has been announced
    bool trainingModeActive = false;
    bool showGameOver = false;  // from the end of the first round on

private:
    void OpenPanel(void (*open)()) const;
    void SetTurbo(bool isOn);
    void EndRollUp(const RollUp& rollUp);
    void OfferFaster(bool isOffered);

    ButtonGroup panelButtons;
    engine::Ref<TapGuard> tapGuard;  // over DEAL and DRAW
    engine::Tween counting;
    engine::Voice jamVoice;
    bool wasDrawLocked = false;
};

}  // namespace casino::poker
