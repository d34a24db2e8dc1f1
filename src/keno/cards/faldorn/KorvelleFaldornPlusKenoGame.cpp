#include "keno/cards/faldorn/KorvelleFaldornPlusKenoGame.h"

#include "foundation/Instance.h"
#include "keno/cards/displays/KorvelleKenoBoard.h"
#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/features/BonusBanner.h"
#include "keno/features/ExtraBalls.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornPlusKenoGame);

void KorvelleFaldornPlusKenoGame::DrawAnimationsComplete() {
    cardsWithBonusWin.clear();
    for (const auto& card : KorvelleKenoCardManager::instance->GetAvailableCards())
        if (card->GetPayout() > 0 && dynamic_cast<KorvelleFaldornKenoCard&>(*card).GetEggs().Hatched() >= 2)
            cardsWithBonusWin.push_back(card);
    if (cardsWithBonusWin.empty()) return KorvelleKenoGame::DrawAnimationsComplete();
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Bonus);
}

engine::Routine KorvelleFaldornPlusKenoGame::PlayBonus() {
    KorvelleKenoCardManager::instance->SetBonusCards(cardsWithBonusWin);
    co_await BonusBanner::instance->BonusAnimation();
    const std::function<void(int)> onDrawn = [this](int number) { DrawBonusValue(number); };
    co_await ExtraBalls::instance->Yselde(onDrawn);
    KorvelleKenoCardManager::instance->SetBonusCards({});
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::CollectWinnings);
}

void KorvelleFaldornPlusKenoGame::DrawBonusValue(int number) {
    for (const auto& card : cardsWithBonusWin) {
        card->ValueDrawn(number);
        // The board marks the number, and plays its sound, once for each card.
        Instance<KorvelleKenoBoard>()->ValueDrawn(number);
    }
    KorvelleKenoCardManager::instance->MarkChanged();
}

}  // namespace casino::keno
