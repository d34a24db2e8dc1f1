#include "keno/cards/zp/ZPKenoPaytableBoardManager.h"

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoPaytableBoardManager);

void ZPKenoPaytableBoardManager::OnEnable() {
    KorvelleKenoPaytableBoardManager::OnEnable();
    Listen(KorvelleKenoCardManager::OnCardSwitched, &ZPKenoPaytableBoardManager::RestartFlashing);
    Listen(KenoGame::OnClearLastGame, &ZPKenoPaytableBoardManager::RestartFlashing);
    Listen(KenoGameStateManager::OnGameStateBegins, [this](auto) { RestartFlashing(); });
}

void ZPKenoPaytableBoardManager::RestartFlashing() {
    StopFlashing();
    if (KenoGameStateManager::IsPicking() && !KorvelleKenoCardManager::instance->ActiveCard())
        StartFlashing(FlashPaysRoutine());
}

engine::Routine ZPKenoPaytableBoardManager::FlashPaysRoutine() {
    constexpr int steps = 7;
    for (bool hasFlashed = true; std::exchange(hasFlashed, false);) {
        for (const auto& card : KorvelleKenoCardManager::instance->GetAvailableCards()) {
            if (card->HasEnoughPicks() && card->GetPayout() == 0) continue;
            hasFlashed = true;
            co_await FlashCard(card->GetIndex(), steps);
        }
    }
}

std::string ZPKenoPaytableBoardManager::GetPaysText(const ZPKenoCard& card) {
    const KenoGame& game = *KenoGame::instance;
    if (card.GetBet() == 0) return "BET FIRST";
    if (!card.HasEnoughPicks())
        return fmt::format("MARK {} TO {} SPOTS", game.minimumPicks, game.maximumPicks);
    if (card.GetPayout() == 0) return "";
    if (card.GetMultiplier() == 1) return "PAYS: " + engine::Grouped(card.GetPayout());
    return fmt::format("PAYS: {} x {} = {}", engine::Grouped(card.GetPayout()), card.GetMultiplier(),
                       engine::Grouped(card.GetWinnings()));
}

void ZPKenoPaytableBoardManager::RefreshField(CardField& field, const KorvelleKenoCard& anyCard) {
    const auto& card = dynamic_cast<const ZPKenoCard&>(anyCard);
    field.SetFace(card.HasBigWin()       ? CardField::Face::Gold
                  : card.GetPayout() > 0 ? CardField::Face::Winning
                                         : CardField::Face::Plain);
    field.textMarked->SetText(fmt::format("MARKED: {}", card.Picks()));
    const bool hasPlayed = KenoGame::instance->IsRoundOnTable();
    CardField::Write(field.textHits, hasPlayed ? fmt::format("HITS: {}", card.Draws()) : "");
    CardField::Write(field.textPays, GetPaysText(card));
    field.textPays->Object().alpha = KorvelleKenoCardManager::instance->IsFlashDark(card) ? 0.55f : 1;
    RefreshMultipliers(field, card);
}

void ZPKenoPaytableBoardManager::RefreshMultipliers(CardField& field, const ZPKenoCard& card) {
    field.ShowMultiplier(card.GetMultiplier(), card);
    field.ShowNextMultiplier(card.GetNextMultiplier());
}

void ZPKenoPaytableBoardManager::AnimateMultiplier(int fieldIndex, float seconds) {
    Start(cardFields.at(static_cast<size_t>(fieldIndex))->FlyMultiplier(seconds));
}

}  // namespace casino::keno
