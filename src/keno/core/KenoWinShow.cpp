#include "keno/core/KenoWinShow.h"

#include "engine/Numbers.h"
#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoWinShow);

using GameState = KenoGameStateManager::GameState;

void KenoWinShow::Describe(engine::Fields& fields) {
    fields("shinesHits", shinesHits)("plaque", plaque)("amount", amount);
}

void KenoWinShow::OnWake() { ClosePlaque(); }
void KenoWinShow::OnStart() { KenoAudio::instance->Preload({"win-big"}); }

void KenoWinShow::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &KenoWinShow::OnGameStateBegins);
    Listen(KenoPlayBar::OnRollupComplete, &KenoWinShow::OnRollupComplete);
    Listen(KenoGame::OnClearLastGame, &KenoWinShow::Hide);
}

void KenoWinShow::OnGameStateBegins(GameState state) {
    if (state == GameState::CollectWinnings && !KenoGameStateManager::IsPlayingOn()) Show();
}

void KenoWinShow::Show() {
    StopCounting();
    ClosePlaque();
    hasShown = true;
    if (shinesHits) shining = Start(ShineHits());
    const KenoGame& game = *KenoGame::instance;
    if (game.GetWinSize() == WinSize::Big) counting = Start(CountOverBoard(game.GetWinnings()));
}

std::vector<engine::Ref<KenoBoardValue>> KenoWinShow::GetShiningSpots() const {
    return KenoBoard::instance->GetHitValues();
}

engine::Routine KenoWinShow::ShineHits() {
    do {
        for (const auto& spot : GetShiningSpots()) {
            spot->Shine();
            co_await engine::Seconds(0.09);
        }
        co_await engine::Seconds(0.7);
    } while (KenoGameStateManager::GetState() == GameState::CollectWinnings);
}

engine::Routine KenoWinShow::CountOverBoard(int winnings) {
    fanfare = KenoAudio::PlaySoundOnce("win-big");
    plaque->SetActive(true);
    count = engine::CountTo(*this, 0, winnings, KenoPlayBar::CalculateRollupDuration(winnings),
                            [this](int now) { amount->SetText(engine::Grouped(now)); });
    co_await count;
    engine::Punch(amount->Object(), 0.25f, 0.5f);
    co_await engine::Seconds(1.5);
    FadePlaque();
}

void KenoWinShow::OnRollupComplete() {
    if (KenoGameStateManager::IsPlayingOn()) return;
    // A skipped round is paid before `CollectWinnings` is announced.
    if (!hasShown) Show();
    count.Complete();
    // The win is photographed in this frame: the plaque must have opened by then.
    if (auto& opening = plaque->Need<engine::Animator>(); opening.Current() == "Open") opening.Play("Turn");
}

void KenoWinShow::Hide() {
    StopCounting();
    if (plaque->IsSwitchedOn()) FadePlaque();
}

void KenoWinShow::StopCounting() {
    hasShown = false;
    shining.Stop();
    counting.Stop();
    count.Stop();
}

void KenoWinShow::FadePlaque() {
    engine::FadeTo(Object(), 0, 0.3f).OnDone([this] { ClosePlaque(); });
}

void KenoWinShow::ClosePlaque() {
    engine::StopTweens(Object());
    engine::TheSounds().Stop(fanfare);
    plaque->SetActive(false);
    Object().alpha = 1;
}

}  // namespace casino::keno
