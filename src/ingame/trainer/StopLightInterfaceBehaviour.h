// The trainer's panel, which shows in training mode: three lamps, the best hold in five small cards, the
// statistics, and the switch. When the trainer cannot work, the panel says why.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "ingame/trainer/StopLightStatsBehaviour.h"

namespace casino::poker {

class StopLightInterfaceBehaviour : public BusListener {
public:
    static inline engine::Ref<StopLightInterfaceBehaviour> instance;

    // The game uses the trainer, the active paytable has one, and no bonus prevents it.
    static bool IsAvailable();
    // Whether every hand has its full bet. The bonus bet is not needed.
    static bool IsBetFull();
    // Whether the trainer is available, the bet is full, and the player has not switched it off.
    bool IsOn() const;

    // For a newly loaded game.
    void Reset();
    void toggleStopLight();

    void ShowLight(const Verdict& verdict, bool isDrawRefused);
    void ShowBestHolds(const StopLightScenario& best);
    // No lamp, and the backs of the cards.
    void HideLights();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual void ShowTrainingModePanel();

private:
    // Brings the panel in line with the game, its paytable and the bet.
    void CheckIfStoplightEnabled();
    void ResetStatsClicked();

    engine::Ref<engine::SceneObject> stoplightEnabledContent, stoplightDisabledContent;
    engine::Ref<engine::Label> disabledStoplightPanel, disabledStoplightText, enabledStoplightButtonText,
        adviceText;
    engine::Ref<engine::Label> totalHandsLabel, playedCorrectlyLabel, percentCorrectLabel;
    engine::Ref<engine::Button> enableStoplightButton, resetStatsButton;
    std::vector<engine::Ref<engine::SceneObject>> lamps;  // green, yellow, red
    std::vector<engine::Ref<engine::Picture>> miniCards;
    std::vector<engine::Ref<engine::SceneObject>> holdMarks;
    engine::Ref<StopLightStatsBehaviour> stats;

    bool stopLightEnabled = true;  // the player's choice
};

}  // namespace casino::poker
