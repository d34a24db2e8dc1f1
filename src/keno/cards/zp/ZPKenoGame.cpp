#include "keno/cards/zp/ZPKenoGame.h"

#include "foundation/Instance.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/zp/ZPKenoAudio.h"
#include "keno/cards/zp/ZPKenoCard.h"
#include "keno/cards/zp/ZPKenoCardManager.h"
#include "keno/cards/zp/ZPKenoPaytableBoardManager.h"
#include "keno/core/KenoGameStateManager.h"
#include "webclient/CreditsInPlay.h"

namespace casino::keno {

namespace {

// A row for each number of spots, a column for each number of hits; both begin at 0.
// clang-format off
constexpr int nextGameMultipliers[9][9] = {
    {1, 1, 1, 1,  1,  1,  1,  1,  1},
    {1, 1, 1, 1,  1,  1,  1,  1,  1},
    {1, 1, 1, 1,  1,  1,  1,  1,  1},
    {1, 2, 5, 7,  1,  1,  1,  1,  1},
    {1, 1, 4, 9, 10,  1,  1,  1,  1},
    {1, 1, 3, 5, 11, 12,  1,  1,  1},
    {1, 1, 2, 5,  7, 12, 12,  1,  1},
    {1, 1, 2, 3,  6, 12, 12, 12,  1},
    {1, 1, 1, 2,  8, 12, 12, 12, 12},
};
// clang-format on

}  // namespace

REGISTER_COMPONENT(ZPKenoGame);

int ZPKenoGame::GetNextGameMultiplier(int picks, int hits) {
    const bool isListed = hits >= 0 && hits <= picks && picks < std::ssize(nextGameMultipliers);
    return isListed ? nextGameMultipliers[picks][hits] : 1;
}

void ZPKenoGame::OnEnable() {
    KorvelleKenoGame::OnEnable();
    Listen(CreditsInPlay::OnOtherOwner, [] {
        for (ZPKenoCard* card : ZPKenoCardManager::GetCards()) card->ForgetPractice();
        KorvelleKenoCardManager::instance->MarkChanged();
    });
    // A round without a win never announces `CollectWinnings`, and so earns no multipliers.
    Listen(KenoGameStateManager::OnGameStateBegins, [this](KenoGameStateManager::GameState state) {
        if (state == KenoGameStateManager::GameState::CollectWinnings) SetMultipliers_Next();
    });
}

void ZPKenoGame::SetMultipliers_Next() {
    for (ZPKenoCard* card : ZPKenoCardManager::GetCards())
        card->SetNextMultiplier(GetNextGameMultiplier(card->Picks(), card->Draws()));
}

void ZPKenoGame::SetMultipliers_Curr() {
    for (ZPKenoCard* card : ZPKenoCardManager::GetCards()) {
        card->SetMultiplier(card->GetNextMultiplier());
        card->SetNextMultiplier(1);
    }
    KorvelleKenoCardManager::instance->MarkChanged();
}

int ZPKenoGame::GetHighestMultiplier() const {
    int highest = 1;
    for (const ZPKenoCard* card : ZPKenoCardManager::GetCards())
        highest = std::max(highest, card->GetNextMultiplier());
    return highest;
}

engine::Routine ZPKenoGame::AnimateMultipliers() {
    constexpr float flightTime = 1;
    if (const int highest = GetHighestMultiplier(); highest > 1) {
        for (const ZPKenoCard* card : ZPKenoCardManager::GetCards())
            if (card->GetNextMultiplier() > 1)
                Instance<ZPKenoPaytableBoardManager>()->AnimateMultiplier(card->GetIndex(), flightTime);
        ZPKenoAudio::PlayMultiplier(highest);
        co_await engine::Seconds(flightTime);
    }
    SetMultipliers_Curr();
}

void ZPKenoGame::ClearLastGame() {
    for (ZPKenoCard* card : ZPKenoCardManager::GetCards()) card->ForgetUsedMultipliers();
    KorvelleKenoGame::ClearLastGame();
}

}  // namespace casino::keno
