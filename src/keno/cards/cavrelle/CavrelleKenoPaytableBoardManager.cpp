#include "keno/cards/cavrelle/CavrelleKenoPaytableBoardManager.h"

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "foundation/Instance.h"
#include "keno/cards/cavrelle/CavrelleKenoCardManager.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoPaytableBoardManager);

void CavrelleKenoPaytableBoardManager::OnEnable() {
    KorvelleKenoPaytableBoardManager::OnEnable();
    Listen(KenoGameStateManager::OnGameStateBegins, &CavrelleKenoPaytableBoardManager::OnGameStateBegins);
    Listen(KenoBettingSystem::OnBetChanged, [this](int) { StopFlashing(); });
}

void CavrelleKenoPaytableBoardManager::OnGameStateBegins(KenoGameStateManager::GameState state) {
    StopFlashing();
    if (state == KenoGameStateManager::GameState::Pick && KenoGame::instance->IsWin())
        StartFlashing(FlashRows());
}

engine::Routine CavrelleKenoPaytableBoardManager::FlashRows() {
    constexpr int turns = 50, stepsOfFiveBlinks = 10;
    co_await engine::Seconds(1);
    for (int turn = 0; turn < turns; ++turn)
        for (const auto& card : KorvelleKenoCardManager::instance->GetAvailableCards())
            if (card->GetPayout() > 0) co_await FlashCard(card->GetIndex(), stepsOfFiveBlinks);
}

void CavrelleKenoPaytableBoardManager::RefreshField(CardField& field, const KorvelleKenoCard& card) {
    const auto& manager = *Instance<CavrelleKenoCardManager>();
    const int payout = card.GetPayout();
    const bool hasPlayed = KenoGame::instance->IsRoundOnTable() && card.GetBet() > 0;
    field.SetFace(payout == 0                 ? CardField::Face::Plain
                  : manager.IsFlashDark(card) ? CardField::Face::Winning
                                              : CardField::Face::Gold);
    if (manager.HasLastHit(card) || (!manager.ActiveCard() && manager.GetFlashingWinner() == &card))
        field.SetOutlined(true);
    field.textHits->Object().alpha = card.GetBet() > 0 ? 1 : 0.5f;
    field.textBet->SetText(fmt::format("BET {}", card.GetBet()));
    CardField::Write(field.textHits,
                     hasPlayed ? fmt::format("{} of {}", card.Draws(), card.Picks())
                               : fmt::format("{} {}", card.Picks(), card.Picks() == 1 ? "spot" : "spots"));
    CardField::Write(field.textPays, payout > 0 ? engine::Grouped(payout) : "");
}

}  // namespace casino::keno
