// Shows winning pay lines one after the other: a box around each of a line's cards, a caption with its result
// and its win, and a pulse that runs along the cards.
#pragma once

#include <array>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "poker/framework/round/Records.h"

namespace engine {
class Label;
}

namespace casino::poker {

// One pay line across the hands of the table.
struct PaylineConfig {
    std::array<int, cardsInHand> evalIndices{};  // for each column, the hand whose card lies on the line
    engine::Color lineColor;
    engine::Ref<engine::SceneObject> paylineParent;  // of its boxes

    void Show() const;
    void Hide() const;
};

// A line in a scene: "1,0,2,0,1:#ff5060".
void ReadField(PaylineConfig& line, std::string_view text, const engine::SceneObject& from);

struct PaylineWinInfo {
    int paylineIndex = 0;
    int wins = 0;
    HandResultType eval = HandResultType::Nothing;
};

class PaylineRenderer : public engine::Component {
public:
    static inline engine::Ref<PaylineRenderer> instance;

    std::vector<PaylineConfig> paylines;

    // Tells the evaluator when the last one has been shown.
    void CycleWinningPaylines(std::vector<PaylineWinInfo> wins) { Start(CyclePaylines(std::move(wins))); }
    void HideAllPaylines() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnStart() override;

private:
    void RenderPayline(PaylineConfig& line, int number);
    engine::Routine CyclePaylines(std::vector<PaylineWinInfo> wins);
    engine::Routine PulseCardsInPayline(int paylineIndex);

    std::vector<float> yOffsets;                 // by hand: how much higher its boxes lie
    engine::Ref<engine::SceneObject> boxPrefab;  // its size is added to a card's
    engine::Ref<engine::Label> evalText;
};

}  // namespace casino::poker
