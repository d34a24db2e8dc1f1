// For trying out the look of the leaders: put beside a LeaderboardManager, it cuts the live list off and lets
// the first two of the last one change places.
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
    // Every second time the first leader has a greeting.
    void Rotate();

    int turn = 0;
};

}  // namespace casino
