// A scene's two progressive jackpots. They start over with the scene, and grow on their own while it runs:
//
//     <MajorMinorProgressiveCoordinator initialValues="Minor:500 Major:2000"
//                                       resetValues="Minor:500 Major:2000"
//                                       dealIncreases="Minor:0.1 Major:2"
//                                       timeIncreases="Minor:1 Major:3" increaseTime="2"/>
#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "poker/features/progressive/ProgressiveController.h"

namespace casino::poker {

enum class MajorMinorProgressive : uint8_t { Minor, Major };

class MajorMinorProgressiveCoordinator : public engine::Component {
public:
    using Jackpots = ProgressiveController<MajorMinorProgressive>;

    static inline engine::Ref<MajorMinorProgressiveCoordinator> instance;

    Jackpots& Controller() { return controller.value(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    Jackpots::ConstructorParams params;
    float GaffedIncreaseTime = 1;  // seconds between two increases
    std::optional<Jackpots> controller;
};

}  // namespace casino::poker
