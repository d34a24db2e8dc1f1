#include "keno/cards/zp/ZPKenoBetNag.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoBetNag);

void ZPKenoBetNag::Describe(engine::Fields& fields) {
    CyclingPrompt::Describe(fields);
    fields("betMessage", betMessage)("messages", nagMessages);
}

void ZPKenoBetNag::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, [this](auto) { StartNagMessageRoutine(); });
    Listen(KenoBettingSystem::OnBetChanged, [this](int) { StartNagMessageRoutine(); });
}

void ZPKenoBetNag::StartNagMessageRoutine() {
    if (!KenoGameStateManager::IsPicking()) return Hold("");
    KenoBettingSystem::instance->HasBet() ? Cycle(nagMessages) : Hold(betMessage);
}

}  // namespace casino::keno
