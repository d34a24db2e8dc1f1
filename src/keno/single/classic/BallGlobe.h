// The glass globe that the balls come from. They lie in a heap until a draw begins, whirl while it runs, and
// leave through the tube, one for each number; when the table is cleared they fall back in. It is only
// decoration: the numbers are drawn elsewhere.
#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "engine/core/Component.h"

namespace casino::keno {

class BallGlobe : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override;

private:
    struct Ball {
        engine::Ref<engine::SceneObject> object, label;
        int number;
        engine::Vec2 at, speed;  // from the middle of the globe
        float turn = 0;
        bool isInside = true;
        bool isReturning = false;  // waits for its turn to fall back in
    };

    void OnDrawn(int number);
    // Lets the balls of the last draw back in, one by one. A draw that begins meanwhile takes others out.
    void LetIn();
    void Step();
    void Bounce(Ball& ball) const;
    void Bounce(Ball& one, Ball& other) const;
    void Place(const Ball& ball) const;

    std::vector<engine::Ref<engine::SceneObject>> balls;
    engine::Ref<engine::SceneObject> mouth;  // where the tube begins
    engine::Ref<engine::Animator> tube;      // the balls in it move up by one
    std::vector<Ball> inPlay;
    float radius = 0;  // of the room for the balls' centres
    float ballRadius = 0;
    engine::DelayedCall nextReturn;
    bool isBlowing = false;
    double unplayed = 0;  // seconds that do not make a whole step yet
    double calm = 0;      // for how long nothing has stirred the balls
};

}  // namespace casino::keno
