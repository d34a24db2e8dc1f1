#include "keno/cards/psl/PSLKenoReel.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "keno/cards/psl/PSLKenoAudio.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoReel);

void PSLKenoReel::Describe(engine::Fields& fields) {
    fields("factor", factor)("wheel", wheel)("stage", stage)("highlight", highlight);
    fields("waitingLook", waitingLook)("paidLook", paidLook);
}

void PSLKenoReel::OnWake() {
    instance = *this;
    home = Object().Position();
    Reset_PSL();
}

void PSLKenoReel::OnEnable() {
    Listen(KenoGame::OnClearLastGame, &PSLKenoReel::Reset_PSL);
    Listen(KenoGameStateManager::OnGameStateBegins, [this](KenoGameStateManager::GameState state) {
        if (!highlight->IsSwitchedOn()) return;
        if (state == KenoGameStateManager::GameState::CollectWinnings) ShowPaid(true);
        if (state == KenoGameStateManager::GameState::ServerConnection && !KenoGame::instance->IsWin())
            ShowSpent();
    });
}

void PSLKenoReel::Reset_PSL() {
    factor->SetText("?");
    factor->Object().alpha = 1;
    highlight->SetActive(false);
    ShowPaid(false);
}

void PSLKenoReel::ShowPaid(bool isPaid) {
    waitingLook->SetActive(!isPaid);
    paidLook->SetActive(isPaid);
}

void PSLKenoReel::ShowSpent() {
    highlight->SetActive(false);
    waitingLook->SetActive(false);
    factor->Object().alpha = 0.5f;
}

void PSLKenoReel::Set_Reel(int multiplier) { factor->SetText(fmt::format("×{}", multiplier)); }

void PSLKenoReel::MoveTo(engine::Vec2 position, float scale) {
    engine::MovePositionTo(Object(), position, moveTime).Ease(engine::Ease::InOutCubic);
    engine::ScaleTo(Object(), scale, moveTime).Ease(engine::Ease::InOutCubic);
}

engine::Routine PSLKenoReel::Spin(int result) {
    // When each picture of the reel gives way to the next, and the last one to the result.
    static constexpr float stepEnds[] = {0.07f,  0.166f, 0.272f, 0.366f, 0.472f, 0.571f,
                                         0.788f, 0.903f, 1.028f, 1.162f, 1.308f, 1.473f,
                                         1.637f, 1.867f, 2.155f, 2.435f, 2.798f};
    std::array passing{2, 3, 4, 5};
    engine::TheDecorRandom().Shuffle(std::span<int>(passing));
    PSLKenoAudio::PlayBonusRoll();
    MoveTo(stage->Position(), stage->Size().x / Object().Size().x);
    wheel->rotation = 0;
    engine::RotateBy(*wheel, 3 * 360, *std::rbegin(stepEnds)).Ease(engine::Ease::OutQuad);
    for (size_t step = 0; step < std::size(stepEnds); ++step) {
        Set_Reel(passing[step % passing.size()]);
        co_await engine::Seconds(stepEnds[step] - (step > 0 ? stepEnds[step - 1] : 0));
    }
    Set_Reel(result);
    highlight->SetActive(true);
    PSLKenoAudio::PlayBonusStop();
    engine::Punch(factor->Object(), 0.6f, 0.5f);
}

engine::Routine PSLKenoReel::GoHome() {
    co_await engine::Seconds(0.6);
    MoveTo(home, 1);
    co_await engine::Seconds(moveTime);
}

}  // namespace casino::keno
