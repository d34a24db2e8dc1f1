// One of Dorsenne's boxes: its multiplier, and for a moment what is added to it.
#pragma once

#include "engine/ui/Label.h"

namespace casino::poker {

class DorsenneMultiplyBox : public engine::Component {
public:
    // 0 leaves the box empty: a 1 is not shown without the bonus bet, since nothing can be added to it.
    void Show(int multiplier);
    // Shows the addition, and then the sum.
    void AddMultiplier(int addition, int sum);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Routine Add(int addition, int sum);
    void Write(int multiplier) const;

    engine::Ref<engine::Label> number, plus;
    engine::Ref<engine::SceneObject> lit;
    engine::RunningRoutine adding;
};

}  // namespace casino::poker
