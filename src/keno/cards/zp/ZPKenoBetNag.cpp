#include "keno/cards/zp/ZPKenoBetNag.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoBetNag);

void ZPKenoBetNag::Describe(engine::Fields& fields) { fields("messages", nagMessages); }

void ZPKenoBetNag::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &ZPKenoBetNag::OnGameStateBegins);
}

void ZPKenoBetNag::OnGameStateBegins(KenoGameStateManager::GameState state) {
    cycling.Stop();
    Need<engine::Label>().SetText("");
    if (state == KenoGameStateManager::GameState::Pick && !nagMessages.empty())
        cycling = Start(CycleNagMessageRoutine());
}

engine::Routine ZPKenoBetNag::CycleNagMessageRoutine() {
    while (true) {
        for (const std::string& message : nagMessages) {
            Need<engine::Label>().SetText(message);
            co_await engine::Seconds(3);
        }
    }
}

}  // namespace casino::keno
