// The pay table that the player has picked from the custom-pays menu, on its way to the game. It outlasts a
// change of scene, and a newer one replaces it.
#pragma once

#include <optional>

#include "engine/core/RunState.h"
#include "poker/paytables/CustomPays.h"

namespace casino::poker {

struct CustomPaytableRequest {
    static void Make(CustomPaytableInfo info) {
        engine::RunState<CustomPaytableRequest>().paytableInfo = std::move(info);
    }
    static const std::optional<CustomPaytableInfo>& Waiting() {
        return engine::RunState<CustomPaytableRequest>().paytableInfo;
    }
    static void CompleteRequest() { engine::RunState<CustomPaytableRequest>().paytableInfo.reset(); }

    std::optional<CustomPaytableInfo> paytableInfo;
};

}  // namespace casino::poker
