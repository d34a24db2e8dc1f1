// What the player sees and hears of Ismeral's free games: the lamp, the multipliers in its smoke, the
// counters, and the screens that begin and end them. It decides and pays nothing.
#pragma once

#include <functional>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Label.h"
#include "poker/features/multipliers/MultiplierRack.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/bonuses/ismeral/FreeGames.h"

namespace casino::poker {

class IsmeralBonusDisplay : public BusListener {
public:
    // The lamp stirs while the win of the game that has earned the free games is counted.
    void ShowTrigger();
    bool IsShowingTrigger() const { return trigger->IsActive() && lamp->IsPlaying(); }

    // Both screens hide the table for a moment, during which it is changed.
    engine::Routine StartBonusRound(ismeral::FreeGames games, std::function<void()> changeTable);
    engine::Routine EndBonusRound(int creditsWon, int totalBet, std::function<void()> changeTable);

    // Flames, and then the waiting multipliers count up to their new values.
    void ReTrigger(const ismeral::FreeGames& games);
    // Called when a free game is dealt. Cuts short any count that is still running.
    void MoveMultipliersDown(int multiplier, const ismeral::FreeGames& games);
    void SetBonusWinText(int credits);

    // How much is made of a win, from 0 to 3.
    static int GetBonusLevelFor(int credits, int totalBet);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    using Queue = ismeral::FreeGames::Queue;

    // The multipliers of the games that are left, and 1 in the other places.
    static Queue WaitingOf(const ismeral::FreeGames& games);
    void SetBonusDisplay(bool isBonus);
    void SetFreeGamesText(const ismeral::FreeGames& games);
    engine::Routine UpgradeMultipliers(ismeral::FreeGames games, bool isRetrigger);
    engine::Routine RollUpCredits(int creditsWon);

    engine::Ref<engine::Animator> lamp, flames, startScreen, endScreen;
    engine::Ref<engine::SceneObject> night, bonusBox, trigger, round, retrigger, capReached, blackBox;
    engine::Ref<engine::Label> freeGamesText, bonusWinText, awardText, endTitle, endWin;
    engine::Ref<MultiplierRack> rack;
    std::vector<engine::Ref<MultiplierBadge>> waiting;  // the same badges as in the rack

    Queue shown{};
    engine::RunningRoutine upgrading;
    engine::Voice music, counting;
};

}  // namespace casino::poker
