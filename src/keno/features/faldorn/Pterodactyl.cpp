#include "keno/features/faldorn/Pterodactyl.h"

#include "engine/animation/AnimationRelays.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "keno/core/KenoBetNag.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(Pterodactyl);

void Pterodactyl::Describe(engine::Fields& fields) {
    fields("creature", creature)("betNag", betNag)("screechAfter", screechAfter);
}

void Pterodactyl::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &Pterodactyl::OnGameStateBegins);
    Listen(creature->Need<engine::OnAnimationCompleteListener>().OnAnimationComplete,
           &Pterodactyl::PterodactylAnimationComplete);
}

void Pterodactyl::OnGameStateBegins(KenoGameStateManager::GameState) { StartPterodactylTimer(); }

void Pterodactyl::StartPterodactylTimer() {
    idleTimer.Stop();
    if (KenoGameStateManager::IsPicking()) idleTimer = Start(PterodactylTimer());
}

engine::Routine Pterodactyl::PterodactylTimer() {
    co_await engine::Seconds(engine::TheDecorRandom().Range(30, 60));
    if (!KenoGameStateManager::IsPicking()) co_return;  // START was pressed, and the eggs are being laid
    creature->SetActive(true);
    if (betNag) betNag->HideTopBetNag();
    co_await engine::Seconds(screechAfter);
    if (KenoGameStateManager::IsPicking()) FaldornKenoAudio::PlayPterodactylScreech();
}

void Pterodactyl::PterodactylAnimationComplete(engine::SceneObject& flown) {
    flown.SetActive(false);
    if (betNag) betNag->ShowTopBetNag();
    StartPterodactylTimer();
}

}  // namespace casino::keno
