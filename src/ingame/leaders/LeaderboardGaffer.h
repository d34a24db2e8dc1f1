// A developer's aid for trying out the look of the leaders. Put beside a LeaderboardManager, it stops the
// requests for the live list, and can make the first two leaders of the stored list swap places.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class LeaderboardGaffer : public engine::Component {
public:
    enum class TestType : uint8_t { StandardUserSetup, RotatingUserSetup };

    TestType testType = TestType::StandardUserSetup;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnStart() override;

private:
    // Every second time, the first leader gets a greeting.
    void Rotate();

    int turn = 0;
};

}  // namespace casino
