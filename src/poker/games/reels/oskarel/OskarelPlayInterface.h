// Oskarel's play bar, which also draws the curtains over the grids that are not played.
#pragma once

#include <vector>

#include "engine/ui/Picture.h"
#include "poker/features/reels/SpinPlayScreenInterface.h"

namespace casino::poker {

class OskarelPlayInterface : public SpinPlayScreenInterface {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnSelectGame(int games);

    std::vector<engine::Ref<engine::Picture>> blackouts;  // of the second grid and the third
};

}  // namespace casino::poker
