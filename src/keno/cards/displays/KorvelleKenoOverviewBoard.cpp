#include "keno/cards/displays/KorvelleKenoOverviewBoard.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoOverviewBoard);

void KorvelleKenoOverviewBoard::Describe(engine::Fields& fields) {
    fields("cardIndex", cardIndex)("cells", cells)("letter", letter)("winMark", winMark);
}

void KorvelleKenoOverviewBoard::OnEnable() {
    Listen(KorvelleKenoCardManager::OnCardsChanged, &KorvelleKenoOverviewBoard::RefreshBoard);
    Listen(Need<engine::Button>().OnClick,
           [this] { KorvelleKenoCardManager::instance->SwitchCard(cardIndex); });
}

void KorvelleKenoOverviewBoard::RefreshBoard() {
    const KorvelleKenoCardManager& manager = *KorvelleKenoCardManager::instance;
    const KorvelleKenoCard& card = manager.GetCard(cardIndex);
    const bool showsPicks = manager.ShowsPicksOf(card, KorvelleKenoCardManager::View::Overview);
    const bool isWinning = card.GetPayout() > 0, hasPlayed = KenoGame::instance->IsRoundOnTable();
    for (const auto& cell : cells) {
        KorvelleKenoBoardValue::Marks marks = KorvelleKenoBoardValue::MarksOf(card, cell->number);
        marks.isPicked &= showsPicks;
        // The numbers without a mark are dimmed: on four boards at once, they would hide those that count.
        if (hasPlayed && !marks.isPicked && !marks.isDrawn && marks.ornament.picture.empty())
            marks.alpha = 0.5f;
        cell->Show(marks);
    }
    letter->SetText(card.GetLetter());
    winMark->SetActive(isWinning);
    Need<engine::Picture>().style.tint = card.GetColor();

    Object().alpha = card.IsPlaying() || KenoGameStateManager::IsPicking() ? 1 : 0.45f;
}

}  // namespace casino::keno
