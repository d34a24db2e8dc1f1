#include "keno/core/KenoPaytableBoard.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoPaytableBoard);

void KenoPaytableBoard::Describe(engine::Fields& fields) {
    fields("picked", pickedLabel)("hits", hitLabel)("hitTexts", hitTexts);
    fields("winTexts", winTexts)("rows", lights)("hint", hint);
    fields("hideNoWinHits", hideNoWinHits)("flashRate", flashRate)("flashColor", flashColor);
    fields("rowArea", rowArea)("winHeader", header);
}

void KenoPaytableBoard::OnWake() {
    TakeRole(instance, *this);
    if (!hitTexts.empty()) normalColor = hitTexts.front()->GetColor();
    rows.assign(RowCount(), {.color = normalColor});
    HideHeader();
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
    Listen(KenoGame::OnClearLastGame, [this] {
        HideHeader();
        HideHitLabel();
        UpdateNow();
    });
}

void KenoPaytableBoard::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::Draw) HideHitLabel();
    if (state == KenoGameStateManager::GameState::CollectWinnings) RestartDisplayingWins();
    if (state == KenoGameStateManager::GameState::ServerConnection && !KenoGame::instance->IsWin())
        ForgetMultiplier();
}

void KenoPaytableBoard::ForgetMultiplier() {
    HideHeader();
    UpdateDisplay(KenoBoard::instance->NumPicked(), KenoBettingSystem::instance->GetCurrentBet(), 1);
}

void KenoPaytableBoard::RestartDisplayingWins() {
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
    if (!paytable) return;
    std::vector<int> listed;
    for (int hitCount = 1; bet > 0 && hitCount <= picks; ++hitCount)
        if (!hideNoWinHits || paytable->GetWin(picks, hitCount) > 0) listed.push_back(hitCount);
    listed.resize(std::min(listed.size(), RowCount()));
    // A quick pick erases the old spots one by one, and then picks. While those left are too few to win,
    // the pays that were listed last stay.
    if (listed.empty() && bet > 0 && KenoBoard::instance->IsQuickPicking()) return;
    ClearBoard();
    for (size_t row = 0; row < listed.size(); ++row) {
        const double pay = static_cast<double>(bet) * paytable->GetWin(picks, listed[row]);
        WriteRow(row, listed[row], engine::RoundToMoney(pay * static_cast<double>(multiplier)));
    }
    FitRows(listed.size());
    if (hint) hint->SetActive(listed.empty());
}

void KenoPaytableBoard::FitRows(size_t count) {
    if (!rowArea || count == 0) return;
    constexpr float highestRow = 41;
    const engine::Vec2 area = rowArea->Size();
    const float height = std::min(highestRow, area.y / static_cast<float>(count));
    size_t index = 0;
    for (const auto& row : rowArea->Children()) {
        row->at = {0, height * static_cast<float>(std::min(index++, count - 1))};
        row->SetSize({area.x, height});
    }
}

void KenoPaytableBoard::ClearBoard() {
    for (size_t row = 0; row < RowCount(); ++row) {
        rows[row].hitCount = 0;
        hitTexts[row]->SetText("");
        winTexts.at(row)->SetText("");
        SetRowColor(row, normalColor);
    }
}

void KenoPaytableBoard::WriteRow(size_t row, int hitCount, int pay) {
    rows.at(row).hitCount = hitCount;
    hitTexts[row]->SetText(std::to_string(hitCount));
    winTexts.at(row)->SetText(CreditsText(pay));
}

std::optional<size_t> KenoPaytableBoard::RowOfHits(int hitCount) const {
    const auto row = std::ranges::find(rows, hitCount, &Row::hitCount);
    if (hitCount == 0 || row == rows.end()) return std::nullopt;
    return static_cast<size_t>(row - rows.begin());
}

void KenoPaytableBoard::SetRowColor(size_t row, engine::Color color) {
    rows.at(row).color = color;
    LightRow(row, false);
}

void KenoPaytableBoard::LightRow(size_t row, bool isLit) {
    const engine::Color color = isLit ? flashColor : rows.at(row).color;
    hitTexts.at(row)->SetColor(color);
    winTexts.at(row)->SetColor(color);
    if (row < lights.size()) lights[row]->SetActive(isLit);
}

void KenoPaytableBoard::ShowHeader(std::string_view text) {
    if (!header) return;
    header->SetText(text);
    header->SetColor(flashColor);
    header->Object().SetActive(true);
}

void KenoPaytableBoard::HideHeader() {
    if (header) header->Object().SetActive(false);
}

engine::Routine KenoPaytableBoard::DisplayWinnings() {
    if (const auto row = RowOfHits(hits)) co_await FlashRows(std::vector<size_t>(1, *row));
}

engine::Routine KenoPaytableBoard::FlashRows(std::vector<size_t> winningRows) {
    flashingRows = std::move(winningRows);
    LightWinningRows(true);
    if (flashRate <= 0) co_return;
    co_await engine::Seconds(1);
    for (bool isLit = true;; isLit = !isLit) {
        LightWinningRows(isLit);
        co_await engine::Seconds(flashRate);
    }
}

void KenoPaytableBoard::LightWinningRows(bool isLit) {
    for (const size_t row : flashingRows) LightRow(row, isLit);
    if (header) header->SetColor(isLit ? flashColor : normalColor);
    OnFlash(isLit);
}

void KenoPaytableBoard::StopDisplayingWins() {
    flashing.Stop();
    for (const size_t row : std::exchange(flashingRows, {})) LightRow(row, false);
}

}  // namespace casino::keno
