// What the main board and the small ones have in common: eighty spots that take a draw, the count of its
// hits, and the bet, win, border and sparkle that show the result.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class OBSorrelinKenoBoardAnimator;

class BoardFace : public engine::Component {
public:
    // 0 for the main board.
    int BoardIndex() const { return boardIndex; }
    const std::vector<engine::Ref<KenoBoardValue>>& GetValues() const { return values; }
    KenoBoardValue& GetValue(int number) const { return *values.at(static_cast<size_t>(number - 1)); }
    int NumHits() const { return numHits; }
    bool HasWin() const;
    virtual int myWinnings() const;

    virtual void DrawValue(int number, bool silent);
    virtual void EraseAllHits();
    void Shade(bool shaded) { shade->SetActive(shaded); }

    // Ends with the sparkle, or at once for hits that have none.
    engine::Routine StartSparkleAnimation();
    // The hits of a board that has won pulse until they are erased.
    void StartPulseHits();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { numberText->SetText(std::to_string(boardIndex + 1)); }
    void OnEnable() override;

    virtual void PlayDrawnSound(const KenoBoardValue& spot) const;
    void SetWins();
    int GetBet() const;

private:
    void SetHits();
    void OnBetChanged(int);
    void OnPaytableFlash(bool isFlash);
    engine::Routine PulseHits();

    int boardIndex = 0;
    std::vector<engine::Ref<KenoBoardValue>> values;
    engine::Ref<engine::Label> numberText, betText, hitsText, winText;
    engine::Ref<engine::Picture> hitOverlay;
    engine::Ref<OBSorrelinKenoBoardAnimator> winOverlay;
    engine::Ref<engine::SceneObject> shade;
    engine::Ref<engine::SceneObject> winLight;  // behind the win, lit in step with the pay table

    int numHits = 0;
    engine::RunningRoutine pulsing;
};

}  // namespace casino::keno
