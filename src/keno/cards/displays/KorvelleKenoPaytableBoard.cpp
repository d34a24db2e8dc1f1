#include "keno/cards/displays/KorvelleKenoPaytableBoard.h"

#include "engine/core/Fields.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoPaytableBoard);

void KorvelleKenoPaytableBoard::Describe(engine::Fields& fields) {
    KenoPaytableBoard::Describe(fields);
    fields("content", content)("balls", balls)("chip", chip)("letter", letter);
}

void KorvelleKenoPaytableBoard::OnEnable() {
    Listen(KorvelleKenoCardManager::OnCardsChanged, &KorvelleKenoPaytableBoard::UpdateNow);
}

void KorvelleKenoPaytableBoard::UpdateNow() {
    const KorvelleKenoCard* card = KorvelleKenoCardManager::instance->GetShownCard();
    const Shown now =
        card ? Shown{card->GetIndex(), card->Picks(), card->GetBet(), card->Draws(), card->GetWinnings()}
             : Shown{};
    if (std::exchange(shown, now) == now) return;
    StopDisplayingWins();
    content->SetActive(card);
    balls->alpha = card ? 0 : 1;
    if (card) CallUpdateDisplay(*card);
}

void KorvelleKenoPaytableBoard::CallUpdateDisplay(const KorvelleKenoCard& card) {
    paytable = &KenoGameStateManager::instance->GetPaytable();
    chip->style.tint = card.GetColor();
    letter->SetText(card.GetLetter());
    hits = card.Draws();
    pickedLabel->SetText(std::to_string(card.Picks()));
    hitLabel->SetText(std::to_string(hits));
    hitLabel->Object().Parent()->SetActive(hits > 0);
    HideHeader();
    UpdateDisplay(card.Picks(), card.GetBet(), KenoGame::instance->GetMultiplier());
    if (card.GetPayout() > 0) RestartDisplayingWins();
}

}  // namespace casino::keno
