#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoardPays.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoDashboard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoWinAnimation.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoAudio.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoBoard);

namespace {

constexpr float unlit = 0.5f;

}  // namespace

void AmbrevoKenoBoard::Describe(engine::Fields& fields) {
    fields("boardIndex", boardIndex)("values", values);
    fields("boardPaysInfo", boardPaysInfo)("myDashboard", myDashboard);
    fields("ballPath", ballPath)("ballSprite", ballSprite)("bonusBallSprite", bonusBallSprite);
    fields("multiplierText", multiplierText)("multiplierHighlight", multiplierHighlight);
    fields("multiplierColor", multiplierColor)("multiplierFlashColor", multiplierFlashColor);
    fields("hitOverlay", hitOverlay)("winOverlay", winOverlay);
}

void AmbrevoKenoBoard::OnEnable() {
    Listen(AmbrevoKenoZP::OnMultiplierChanged, &AmbrevoKenoBoard::DrawMultiplier);
    Listen(KenoBettingSystem::OnBetChanged, [this](int) { boardPaysInfo->Show(*this); });
    Listen(KenoGameStateManager::OnGameStateBegins, [this](KenoGameStateManager::GameState) {
        // After the round, a multiplier that has won nothing is spent.
        if (KenoGameStateManager::IsPicking() && !HasWin()) GetMultiplierDisplay().alpha = unlit;
        boardPaysInfo->Show(*this);
    });
}

AmbrevoKenoDashboard& AmbrevoKenoBoard::GetDashboard() const { return *myDashboard; }
AmbrevoKenoWinAnimation& AmbrevoKenoBoard::GetWinAnimation() const { return *winOverlay; }

int AmbrevoKenoBoard::myWinnings() const {
    return AmbrevoKenoGame::GetPay(numPicked, numHits, KenoBettingSystem::instance->GetCurrentBet()) *
           AmbrevoKenoZP::instance->GetCurrentMultiplierForBoard(boardIndex);
}

void AmbrevoKenoBoard::SetPicking(bool enabled) const {
    for (const auto& spot : values) spot->SetPicking(enabled);
}

void AmbrevoKenoBoard::OnPickPressed(KenoBoardValue& spot) {
    if (!spot.IsPicked() && numPicked >= KenoGame::instance->maximumPicks)
        return KenoBoard::OnPickRefused.Raise();
    spot.Pick(!spot.IsPicked(), false);
    NotifyPickChange();
}

void AmbrevoKenoBoard::EraseAllPicks() {
    for (const auto& spot : values) spot->ClearPick();
    NotifyPickChange();
}

void AmbrevoKenoBoard::QuickPick() {
    EraseAllPicks();
    std::vector<engine::Ref<KenoBoardValue>> spots = values;
    engine::TheRandom().Shuffle(std::span(spots));
    spots.resize(static_cast<size_t>(KenoGame::instance->maximumPicks));
    for (const auto& spot : spots) spot->Pick(true, true);
    NotifyPickChange();
}

void AmbrevoKenoBoard::NotifyPickChange() {
    numPicked =
        static_cast<int>(std::ranges::count_if(values, [](const auto& spot) { return spot->IsPicked(); }));
    boardPaysInfo->Show(*this);
    Instance<AmbrevoKenoGame>()->OnPicksChanged();
}

void AmbrevoKenoBoard::DrawValue(int number) {
    KenoBoardValue& spot = GetValue(number);
    spot.SetHit(true);
    if (!spot.IsPicked()) return;
    KenoAudio::Hit(++numHits);
    boardPaysInfo->Show(*this);
    hitOverlay->SetActive(true);
    hitFlash.Cancel();
    hitFlash = After(0.1, [this] { hitOverlay->SetActive(false); });
}

void AmbrevoKenoBoard::ShowWin() {
    hitFlash.Cancel();
    hitOverlay->SetActive(HasWin());
}

void AmbrevoKenoBoard::EraseAllHits() {
    for (const auto& spot : values)
        if (spot->IsHit()) spot->SetHit(false);
    numHits = 0;
    hitOverlay->SetActive(false);
    winOverlay->Object().SetActive(false);
    ClearMultiplier();
    boardPaysInfo->Show(*this);
}

void AmbrevoKenoBoard::DrawMultiplier(int board, int value) {
    if (board != boardIndex) return;
    multiplierText->SetText(std::to_string(value) + "X");
    GetMultiplierDisplay().alpha = 1;
    engine::Punch(GetMultiplierDisplay(), 0.8f, 0.7f);
    multiplierFlash.Stop();
    multiplierFlash = Start(FlashMultiplier());
    AmbrevoKenoAudio::PlayMultiClip();
    boardPaysInfo->Show(*this);
}

engine::Routine AmbrevoKenoBoard::FlashMultiplier() {
    multiplierText->SetColor(multiplierFlashColor);
    multiplierHighlight->SetActive(false);
    co_await engine::Seconds(0.25);
    for (int step = 0; step < 6; ++step) {
        multiplierHighlight->SetActive(step % 2 == 0);
        co_await engine::Seconds(step < 5 ? 0.1 : 0.25);
    }
    multiplierText->SetColor(multiplierColor);
}

void AmbrevoKenoBoard::ClearMultiplier() {
    multiplierFlash.Stop();
    multiplierHighlight->SetActive(false);
    multiplierText->SetColor(multiplierColor);
    multiplierText->SetText("X");
    GetMultiplierDisplay().alpha = unlit;
}

}  // namespace casino::keno
