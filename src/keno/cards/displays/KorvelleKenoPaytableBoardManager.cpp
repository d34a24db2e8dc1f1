#include "keno/cards/displays/KorvelleKenoPaytableBoardManager.h"

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/cards/round/FlashData.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoPaytableBoardManager);

void KorvelleKenoPaytableBoardManager::Describe(engine::Fields& fields) {
    fields("cardFields", cardFields)("playedLabel", playedLabel);
}

void KorvelleKenoPaytableBoardManager::OnEnable() {
    Listen(KorvelleKenoCardManager::OnCardsChanged, &KorvelleKenoPaytableBoardManager::RefreshOverview);
}

void KorvelleKenoPaytableBoardManager::RefreshOverview() {
    for (const auto& card : KorvelleKenoCardManager::instance->GetAvailableCards()) {
        CardField& field = *cardFields.at(static_cast<size_t>(card->GetIndex()));
        field.ShowCard(*card);
        RefreshField(field, *card);
    }
    const int played = KorvelleKenoBettingSystem::instance->GetBetCount();
    playedLabel->SetText(played == 0 ? "" : played == 1 ? "1 CARD" : fmt::format("{} CARDS", played));
}

void KorvelleKenoPaytableBoardManager::RefreshField(CardField& field, const KorvelleKenoCard& card) {
    const int payout = card.GetPayout();
    const bool showsHits = KenoGame::instance->IsRoundOnTable();
    const bool isShown = KorvelleKenoCardManager::instance->ActiveCard() == &card;
    const std::string lacksSpots = isShown ? "PICK ITS SPOTS" : "TOUCH TO PICK SPOTS";
    field.SetFace(payout > 0 ? CardField::Face::Gold : CardField::Face::Plain);
    field.ShowFigures(card.GetBet() > 0);
    field.textHint->SetText(card.GetBet() == 0 ? "NO BET" : card.HasEnoughPicks() ? "" : lacksSpots);
    field.textMarked->SetText(fmt::format("{}/{}", card.GetBet(), card.Picks()));
    field.textHits->Object().Parent()->SetActive(showsHits);
    field.textPays->Object().Parent()->SetActive(payout > 0);
    CardField::Write(field.textHits, std::to_string(card.Draws()));
    CardField::Write(field.textPays, engine::Grouped(payout));
}

engine::Routine KorvelleKenoPaytableBoardManager::FlashCard(int cardIndex, int steps) {
    for (int left = steps; left > 0; --left) {
        KorvelleKenoCardManager::instance->SetFlash(FlashData{cardIndex, left % 2 == 1});
        co_await engine::Seconds(0.5);
    }
    KorvelleKenoCardManager::instance->SetFlash(std::nullopt);
}

void KorvelleKenoPaytableBoardManager::StartFlashing(engine::Routine routine) {
    StopFlashing();
    flashing = Start(std::move(routine));
}

void KorvelleKenoPaytableBoardManager::StopFlashing() {
    flashing.Stop();
    KorvelleKenoCardManager::instance->SetFlash(std::nullopt);
}

}  // namespace casino::keno
