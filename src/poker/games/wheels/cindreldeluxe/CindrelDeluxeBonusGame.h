// The screen on which one of the wheel's bonus games is played: its hands, and its pays with the row lit that
// the hands so far would win.
#pragma once

#include "engine/ui/Label.h"
#include "poker/features/extrahands/ExtraHands.h"
#include "poker/features/wheel/SpinPrompt.h"
#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeRules.h"

namespace casino::poker {

class CindrelDeluxeBonusGame : public engine::Component {
public:
    // Waits for DRAW, draws, and counts on from the round's win.
    engine::Routine Play(const CindrelDeluxePreset& game);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    ExtraHands& GetHandPanel(int hands) const;
    void SetupBonusGame(ExtraHands& panel);
    void ShowPays() const;
    void OnEvalReceived(ExtraHand& hand);
    void ShowTally() const;
    engine::Routine Pay();
    // Each category has a line for its name above those of its rows.
    size_t LineOf(CindrelDeluxePreset::Place place) const;

    engine::Ref<engine::SceneObject> screen, highestAwardInfo, counter, award;
    std::vector<engine::Ref<ExtraHands>> panels;  // one for each number of hands; a hand has a mark "Counted"
    // Each has the labels "Kind", "Count" and "Prize", and a "Light" with a Blinker.
    std::vector<engine::Ref<engine::SceneObject>> lines;
    engine::Ref<engine::Label> handsBadge, counterName, counterNumber, awardNumber;
    engine::Ref<SpinPrompt> drawPrompt;
    std::vector<std::string> rowClips;  // from the first row on; the last one is for all further rows
    std::string awardClip;

    const CindrelDeluxePreset* preset = nullptr;
    std::vector<int> tallies;  // by category
};

}  // namespace casino::poker
