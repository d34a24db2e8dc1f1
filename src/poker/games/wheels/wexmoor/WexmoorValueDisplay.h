// The meters of Wexmoor's two jackpots, in money and in credits.
#pragma once

#include "engine/ui/Label.h"
#include "poker/features/progressive/MajorMinorProgressiveCoordinator.h"

namespace casino::poker {

class WexmoorValueDisplay : public engine::Component {
public:
    // While locked, the meters keep what they show.
    void SetLock(bool locks);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    void UpdateProgressives() const;

    engine::Ref<engine::Label> majorText, minorText, majorCredits, minorCredits;
    double denomValue = 0.25;  // of one credit
    bool isLocked = false;
};

}  // namespace casino::poker
