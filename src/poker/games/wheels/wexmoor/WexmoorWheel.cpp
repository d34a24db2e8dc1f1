// Wexmoor's wheel, with a message beside it: one for the first spin of a round, one for a further spin, and
// one while it turns.
#include "engine/core/Fields.h"
#include "poker/features/wheel/SpinWheel.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class WexmoorWheel : public SpinWheel {
public:
    engine::Routine ComeIn() override {
        Show((std::exchange(hasAlreadySpun, true) ? furtherSpin : firstSpin).Get());
        co_await SpinWheel::ComeIn();
    }

    engine::Routine Spin(int segment) override {
        Show(spinning.Get());
        co_await SpinWheel::Spin(segment);
        Show(nullptr);
    }

protected:
    void Describe(engine::Fields& fields) override {
        SpinWheel::Describe(fields);
        fields("firstSpin", firstSpin)("furtherSpin", furtherSpin)("spinning", spinning);
    }

    void OnEnable() override {
        Listen(On<PublicMessage::DealEvaluationsBegin>(), [this](auto) { hasAlreadySpun = false; });
    }

private:
    void Show(const engine::SceneObject* shown) const {
        for (const auto& message : {firstSpin, furtherSpin, spinning})
            message->SetActive(message.Get() == shown);
    }

    engine::Ref<engine::SceneObject> firstSpin, furtherSpin, spinning;
    bool hasAlreadySpun = false;
};

REGISTER_COMPONENT(WexmoorWheel);

}  // namespace casino::poker
