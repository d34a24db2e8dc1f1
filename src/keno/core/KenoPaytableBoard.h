// The small pay table beside the board: what every number of hits pays now, for the spots picked, the bet and
// the multiplier. When a round ends, the row that won flashes.
#pragma once

#include <optional>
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

    // Shows a line above the rows for what a feature adds: "4X WIN". It flashes with the winning row, and
    // disappears when the round is cleared.
    void ShowHeader(std::string_view text);
    // Makes the row of the hits reached flash from the beginning.
    void RestartDisplayingWins();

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
    void HideHeader();
    virtual void UpdateDisplay(int picks, int bet, float multiplier);
    virtual void ClearBoard();
    // Flashes the row of the hits reached, if there is one, until it is stopped.
    virtual engine::Routine DisplayWinnings();
    virtual void StopDisplayingWins();
    // Called at every step of the flashing, after the rows.
    virtual void OnFlash(bool /*isLit*/) {}
    // Updates the table to the picks, the bet and the multiplier as they are now.
    virtual void UpdateNow();

    size_t RowCount() const { return hitTexts.size(); }
    void WriteRow(size_t row, int hitCount, int pay);
    std::optional<size_t> RowOfHits(int hitCount) const;
    // The colour that the row has while it is not lit, until the board is cleared.
    void SetRowColor(size_t row, engine::Color color);
    virtual void LightRow(size_t row, bool isLit);
    // Lights the rows for a second, then turns them off and on until the display of wins is stopped.
    engine::Routine FlashRows(std::vector<size_t> winningRows);

    engine::Ref<engine::Label> pickedLabel, hitLabel;
    engine::Ref<engine::SceneObject> hint;  // shows while there is nothing to list
    bool hideNoWinHits = true;
    float flashRate = 0.5f;  // 0: a winning row stays lit
    engine::Color flashColor = engine::white;
    engine::Color normalColor = engine::white;

    int hits = 0;
    const KenoPaytable* paytable = nullptr;

private:
    struct Row {
        int hitCount = 0;  // 0: empty
        engine::Color color;
    };

    // After a lost round the multiplier has done nothing, and the table lists what the next round can win.
    void ForgetMultiplier();
    void LightWinningRows(bool isLit);
    void FitRows(size_t count);

    std::vector<engine::Ref<engine::Label>> hitTexts, winTexts;
    std::vector<engine::Ref<engine::SceneObject>> lights;  // what is behind each row, shown while it is lit
    // The parent of the rows; set if they are to close up when there are many.
    engine::Ref<engine::SceneObject> rowArea;
    engine::Ref<engine::Label> header;

    std::vector<Row> rows;
    std::vector<size_t> flashingRows;
    engine::RunningRoutine flashing;
};

}  // namespace casino::keno
