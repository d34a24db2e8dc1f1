// The small pay table beside the board: what every number of hits pays now, for the spots picked, the bet and
// the multiplier. When a round ends, the row that won flashes.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "keno/core/KenoGameStateManager.h"

namespace engine {
class Label;
}

namespace casino::keno {

class KenoPaytableBoard : public engine::Component {
public:
    static inline engine::Ref<KenoPaytableBoard> instance;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    virtual void OnGameStateBegins(KenoGameStateManager::GameState state);
    virtual void OnUpdatePaytable(const KenoPaytable& paytable);
    virtual void OnBetChanged(int bet);
    virtual void OnUpdatePicks(int picks);
    virtual void OnMultiplierUpdated(float multiplier);
    virtual void OnHit(int newHits);
    virtual void HideHitLabel();
    virtual void UpdateDisplay(int picks, int bet, float multiplier);
    virtual void ClearBoard();
    // Flashes the row of the hits reached, if there is one, until it is stopped.
    virtual engine::Routine DisplayWinnings();
    virtual void StopDisplayingWins();
    virtual void LightWinningRow(bool isLit);

private:
    void UpdateNow();

    engine::Ref<engine::Label> pickedLabel, hitLabel;
    std::vector<engine::Ref<engine::Label>> hitTexts, winTexts;
    std::vector<engine::Ref<engine::SceneObject>> rows;  // what is behind each row, lit while it flashes
    engine::Ref<engine::SceneObject> hint;               // shows while there is nothing to list
    bool hideNoWinHits = true;
    float flashRate = 0.5f;
    engine::Color flashColor = engine::white;

    engine::Color normalColor;
    int hits = 0;
    std::vector<int> shownHits;  // by row
    size_t winningRow = 0;
    engine::RunningRoutine flashing;
    const KenoPaytable* paytable = nullptr;
};

}  // namespace casino::keno
