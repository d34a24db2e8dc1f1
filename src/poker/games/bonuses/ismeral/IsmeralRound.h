// The roles of Ismeral's table that free games change.
#pragma once

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/InitialSplitBetBettingSystem.h"
#include "poker/framework/bets/SplitBettingSystemInterfaceBehaviour.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/plain/obrelle/OBR_SplitHandInterfaceBehaviour.h"

namespace casino::poker {

// The play bar. The credits on it can be frozen, whatever is won and whatever the service reports.
class IsmeralPlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void FreezeCredits();
    // Counts the frozen credits up to what the player has now. It pays nothing.
    engine::Routine RollUpOnlyCredits();
    void SetIsInFreeGames(bool isOn);

protected:
    void OnEnable() override;
    void SetCash(int iCash) override;
    void HideGameOver() override;
    void EnableMoreGamesButtons() override;
    RollUp GetRollUpFor(const WinningsInfo& I) const override;

private:
    std::optional<int> frozenCredits;
    engine::Tween catchingUp;
    bool isInFreeGames = false;
};

class IsmeralBettingSystem : public InitialSplitBetBettingSystem {
public:
    int GetTotalBet() const override;
    void CollectAllBets() override;

protected:
    void PlaySoundForBet(BetButton button) override;
};

// The bet buttons. Free games are played at the bet that has won them, even by a player without credits.
class IsmeralBettingSystemInterface : public SplitBettingSystemInterfaceBehaviour {
public:
    bool TestBetButtons() override;
    void ActivateAllBetButtons() override;

protected:
    bool IsUsable(BetButton button, int credits) const override;
};

class IsmeralDealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    bool ShouldAddCashOnRF() const override;
};

// The view of a hand. It spells out the win of a free game, as in 40 x 3 = 120, and tells a pay table on the
// screen which row has won.
class IsmeralHandInterface : public OBR_SplitHandInterfaceBehaviour {
public:
    IsmeralHandInterface() { winText = WinTextForm::WinFirst; }
};

// The sounds: six win clips, from the rarest hands down.
class IsmeralAudioManager : public ResultSounds {
protected:
    int GetClipIndex(HandResultType result, GameType type) const override;
};

}  // namespace casino::poker
