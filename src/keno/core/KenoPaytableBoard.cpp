#include "keno/core/KenoPaytableBoard.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoPaytableBoard);

void KenoPaytableBoard::Describe(engine::Fields& fields) {
    fields("picked", pickedLabel)("hits", hitLabel)("hitTexts", hitTexts)("winTexts", winTexts)("rows", rows)(
        "hint", hint)("hideNoWinHits", hideNoWinHits)("flashRate", flashRate)("flashColor", flashColor);
}

void KenoPaytableBoard::OnWake() {
    instance = *this;
    normalColor = hitTexts.at(0)->GetColor();
    ClearBoard();
    HideHitLabel();
}

void KenoPaytableBoard::OnEnable() {
    Listen(KenoBettingSystem::OnBetChanged, &KenoPaytableBoard::OnBetChanged);
    Listen(KenoBoard::OnUpdatePicks, &KenoPaytableBoard::OnUpdatePicks);
    Listen(KenoBoard::OnHit, &KenoPaytableBoard::OnHit);
    Listen(KenoGameStateManager::OnUpdatePaytable, &KenoPaytableBoard::OnUpdatePaytable);
    Listen(KenoGameStateManager::OnGameStateBegins, &KenoPaytableBoard::OnGameStateBegins);
    Listen(KenoGame::OnMultiplierUpdated, &KenoPaytableBoard::OnMultiplierUpdated);
}

void KenoPaytableBoard::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::Draw) HideHitLabel();
    if (state != KenoGameStateManager::GameState::CollectWinnings) return;
    StopDisplayingWins();
    flashing = Start(DisplayWinnings());
}

void KenoPaytableBoard::UpdateNow() {
    UpdateDisplay(KenoBoard::instance->NumPicked(), KenoBettingSystem::instance->GetCurrentBet(),
                  KenoGame::instance->GetMultiplier());
}

void KenoPaytableBoard::OnUpdatePaytable(const KenoPaytable& newPaytable) {
    paytable = &newPaytable;
    UpdateNow();
}

void KenoPaytableBoard::OnBetChanged(int) {
    UpdateNow();
    HideHitLabel();
}

void KenoPaytableBoard::OnUpdatePicks(int picks) {
    UpdateNow();
    if (pickedLabel) pickedLabel->SetText(std::to_string(picks));
}

void KenoPaytableBoard::OnMultiplierUpdated(float) { UpdateNow(); }

void KenoPaytableBoard::OnHit(int newHits) {
    if (hitLabel) hitLabel->SetText(std::to_string(newHits));
    hits = newHits;
}

void KenoPaytableBoard::HideHitLabel() {
    if (hitLabel) hitLabel->SetText("");
    hits = 0;
    StopDisplayingWins();
}

void KenoPaytableBoard::UpdateDisplay(int picks, int bet, float multiplier) {
    if (bet == 0 || !paytable) return;
    ClearBoard();
    int hitCount = 0;
    for (const int pay : paytable->GetWinsForPick(picks)) {
        ++hitCount;
        const size_t row = shownHits.size();
        if (row == hitTexts.size()) break;
        if (pay == 0 && (hideNoWinHits || picks == 0)) continue;
        hitTexts[row]->SetText(std::to_string(hitCount));
        winTexts[row]->SetText(
            fmt::format("{}", static_cast<double>(bet) * pay * static_cast<double>(multiplier)));
        shownHits.push_back(hitCount);
    }
    if (hint) hint->SetActive(shownHits.empty());
}

void KenoPaytableBoard::ClearBoard() {
    shownHits.clear();
    for (const auto& texts : {hitTexts, winTexts})
        for (const auto& text : texts) text->SetText("");
}

void KenoPaytableBoard::LightWinningRow(bool isLit) {
    const engine::Color color = isLit ? flashColor : normalColor;
    hitTexts[winningRow]->SetColor(color);
    winTexts[winningRow]->SetColor(color);
    if (winningRow < rows.size()) rows[winningRow]->SetActive(isLit);
}

engine::Routine KenoPaytableBoard::DisplayWinnings() {
    const auto row = std::ranges::find(shownHits, hits);
    if (row == shownHits.end()) co_return;
    winningRow = static_cast<size_t>(row - shownHits.begin());
    LightWinningRow(true);
    co_await engine::Seconds(1);
    for (bool isLit = true;; isLit = !isLit) {
        LightWinningRow(isLit);
        co_await engine::Seconds(flashRate);
    }
}

void KenoPaytableBoard::StopDisplayingWins() {
    if (!flashing.IsRunning()) return;
    flashing.Stop();
    LightWinningRow(false);
}

}  // namespace casino::keno
