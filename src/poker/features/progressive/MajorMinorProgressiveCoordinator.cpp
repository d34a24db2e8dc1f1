#include "poker/features/progressive/MajorMinorProgressiveCoordinator.h"

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(MajorMinorProgressiveCoordinator);

void MajorMinorProgressiveCoordinator::Describe(engine::Fields& fields) {
    fields("startingType", params.StartingType)("increaseTime", GaffedIncreaseTime);
    fields("initialValues", params.InitialValues)("resetValues", params.ResetValues);
    fields("timeIncreases", params.LocallyManagedTimeIncrease)("dealIncreases", params.DealIncreases);
}

void MajorMinorProgressiveCoordinator::OnWake() {
    instance = this;
    controller.emplace(params,
                       std::initializer_list{MajorMinorProgressive::Minor, MajorMinorProgressive::Major});
    Every(GaffedIncreaseTime, [this] { controller->OnProgressiveIncrease(); });
}

void MajorMinorProgressiveCoordinator::OnEnable() {
    const auto announce = [this](bool) { controller->AnnounceValues(); };
    Listen(On<PublicMessage::TrainingModeSet>(), announce);
    Listen(On<PublicMessage::TrackingModeSet>(), announce);
}

}  // namespace casino::poker
