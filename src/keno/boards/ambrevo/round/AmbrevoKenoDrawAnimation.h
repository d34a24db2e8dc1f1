// Sends the numbers of all eight boards and their multiplier balls along the rails, in random order. A ball
// counts when it lands; one that cannot fly, for want of a path or a free ball, lands at once.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/Picture.h"
#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

class AmbrevoKenoBoard;

class AmbrevoKenoDrawAnimation : public KenoDrawAnimation {
protected:
    void Describe(engine::Fields& fields) override;
    engine::Routine DrawChosenLoop() override;

private:
    // The numbers that a board is still to get, the next one last; if there are none, one multiplier ball.
    struct DrawData {
        AmbrevoKenoBoard* board;
        std::vector<int> chosenValues;
    };

    static std::vector<DrawData> MakePlan();
    void DrawNumber(AmbrevoKenoBoard& board, int number);
    void DrawBonus(AmbrevoKenoBoard& board);
    void Launch(const AmbrevoKenoBoard& board, bool isBonus, const engine::SceneObject& target,
                std::function<void()> onLanded);
    engine::Picture* GetUnusedBall() const;

    std::vector<engine::Ref<engine::Picture>> ballPool;
    int ballsInFlight = 0;
};

}  // namespace casino::keno
