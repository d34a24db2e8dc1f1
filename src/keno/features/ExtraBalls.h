// Balls that lie face down beside the board until a feature draws them, after the twenty and from the same
// bag. They turn over one by one.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class KenoChosenValue;

class ExtraBalls : public engine::Component {
public:
    static inline engine::Ref<ExtraBalls> instance;

    // Draws them and turns them over, and lasts until the player has seen the last. `onDrawn` gets each
    // number as its ball begins to turn; without it the number is announced like any of the twenty.
    engine::Routine Yselde(std::function<void(int number)> onDrawn = nullptr);
    // Turns the balls face down again. This also happens whenever the last game is cleared.
    void Clear();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;
    void OnStart() override { Clear(); }

private:
    engine::Routine Turn(engine::Ref<KenoChosenValue> ball, int number);

    std::vector<engine::Ref<KenoChosenValue>> balls;
    float yseldeRotateDuration = 0.4f;
};

}  // namespace casino::keno
