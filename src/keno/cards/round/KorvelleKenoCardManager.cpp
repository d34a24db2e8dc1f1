#include "keno/cards/round/KorvelleKenoCardManager.h"

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Input.h"
#include "foundation/Instance.h"
#include "foundation/widgets/CanvasGroupHelper.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoPlayBar.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoCardManager);

void KorvelleKenoCardManager::Describe(engine::Fields& fields) {
    fields("cards", availableCards)("cardButtons", cardButtons)("colors", cardColors);
    fields("allCards", allCards)("overviewButton", overviewButton);
    fields("viewIcon", viewIcon)("viewWord", viewWord);
    fields("gameBoard", gameBoard)("overviewBoard", overviewBoard)("sweepStep", sweepStep);
    fields("clickBlocker", clickBlocker);
}

void KorvelleKenoCardManager::OnWake() {
    instance = *this;
    for (int index = 0; index < CardCount(); ++index) GetCard(index).cardIndex = index;
}

void KorvelleKenoCardManager::OnEnable() {
    Listen(KenoDrawAnimation::OnChosenDrawn, &KorvelleKenoCardManager::ValueDrawn);
    Listen(KenoBettingSystem::OnBetChanged, [this](int) { MarkChanged(); });
    Listen(KenoGameStateManager::OnGameStateBegins, [this](auto) { MarkChanged(); });
    Listen(allCards->OnClick, &KorvelleKenoCardManager::CallSwitchBoard);
    if (overviewButton) Listen(overviewButton->OnClick, &KorvelleKenoCardManager::OnOverviewPressed);
}

void KorvelleKenoCardManager::OnStart() {
    if (clickBlocker) clickBlocker->Hide();
    for (const auto& card : availableCards) card->LoadCard();
    MarkChanged();
}

std::string KorvelleKenoCardManager::StorageKey() {
    return NameOf(KenoGameStateManager::instance->GetGame());
}

int KorvelleKenoCardManager::GetTotalPicks() const {
    int total = 0;
    for (const auto& card : availableCards) total += card->Picks();
    return total;
}

int KorvelleKenoCardManager::GetAvailableWinnings() const {
    int64_t total = 0;
    for (const auto& card : availableCards) total += card->GetWinnings();
    return engine::ToMoney(total);
}

void KorvelleKenoCardManager::SetBonusCards(Cards cards) {
    bonusCards = std::move(cards);
    hasChanged = true;
}

bool KorvelleKenoCardManager::SitsOutBonus(const KorvelleKenoCard& card) const {
    return !bonusCards.empty() &&
           std::ranges::none_of(bonusCards, [&](const auto& one) { return one == &card; });
}

const KorvelleKenoCard* KorvelleKenoCardManager::GetShownCard() const {
    return sweptIndex >= 0 && view == View::GameBoard ? &GetCard(sweptIndex) : ActiveCard();
}

void KorvelleKenoCardManager::SwitchCard(int cardIndex) {
    if (!CanSwitch() || cardIndex < 0 || cardIndex >= CardCount()) return;
    activeIndex = cardIndex;
    OnCardSwitched.Raise();
    MarkChanged();
}

void KorvelleKenoCardManager::SwitchBoard(View newView) {
    activeIndex = -1;
    view = overviewBoard ? newView : View::GameBoard;
    OnCardSwitched.Raise();
    MarkChanged();
}

void KorvelleKenoCardManager::CallSwitchBoard() {
    engine::TheInput().IgnoreSecondTap();
    if (CanSwitch()) SwitchBoard(GetViewOfButton());
}

void KorvelleKenoCardManager::OnOverviewPressed() {
    engine::TheInput().IgnoreSecondTap();
    if (CanSwitch()) SwitchBoard(ActiveCard() ? View::Overview : GetOtherView());
}

bool KorvelleKenoCardManager::AcceptsInput() const {
    return areButtonsEnabled && sweptIndex < 0 && KenoGameStateManager::IsPicking();
}

bool KorvelleKenoCardManager::IsHeldOnCard() const {
    const KorvelleKenoCard* card = ActiveCard();
    return card && card->GetBet() > 0 && !card->HasEnoughPicks();
}

bool KorvelleKenoCardManager::IsPickingEnabled() const {
    const KorvelleKenoCard* card = ActiveCard();
    return AcceptsInput() && card && card->GetBet() > 0 &&
           !KorvelleKenoBettingSystem::instance->recentlyDrawn;
}

void KorvelleKenoCardManager::EnableAllButtons(bool enable) {
    areButtonsEnabled = enable;
    MarkChanged();
}

void KorvelleKenoCardManager::ValueDrawn(int number) {
    for (const auto& card : availableCards) card->ValueDrawn(number);
    hasChanged = true;
}

void KorvelleKenoCardManager::EraseAllDrawn() {
    for (const auto& card : availableCards) card->ClearDrawn();
    KenoBoard::instance->EraseAllHits();
    hasChanged = true;
}

void KorvelleKenoCardManager::QuickpickAll() {
    // Other credits can come into play during the sweep, with bets on cards that the press did not mean.
    Cards meant = availableCards;
    std::erase_if(meant, [](const auto& card) { return card->GetBet() == 0; });
    Start(Sweep([meant](KorvelleKenoCard& card) {
        if (card.GetBet() > 0 && std::ranges::find(meant, &card) != meant.end()) card.QuickPick();
    }));
}

void KorvelleKenoCardManager::EraseAll() { Start(Sweep(&KorvelleKenoCard::ClearPicks)); }

engine::Routine KorvelleKenoCardManager::Sweep(CardAction action) {
    if (clickBlocker) clickBlocker->Show();
    for (sweptIndex = 0; sweptIndex < CardCount(); ++sweptIndex) {
        action(GetCard(sweptIndex));
        KenoAudio::Pick();
        MarkChanged();
        co_await engine::Seconds(sweepStep);
    }
    sweptIndex = -1;
    if (clickBlocker) clickBlocker->Hide();
    MarkChanged();
}

const KorvelleKenoCard* KorvelleKenoCardManager::GetFlashingWinner() const {
    return flash && GetCard(flash->cardIndex).GetPayout() > 0 ? &GetCard(flash->cardIndex) : nullptr;
}

void KorvelleKenoCardManager::SetFlash(std::optional<FlashData> newFlash) {
    flash = newFlash;
    hasChanged = true;
}

void KorvelleKenoCardManager::MarkChanged() {
    hasChanged = true;
    // The buttons cannot wait for the end of the frame: a second finger may be on one.
    if (auto* bar = Instance<KorvelleKenoPlayBar>()) bar->UpdateButtons();
    const bool canSwitch = CanSwitch();
    allCards->SetInteractable(canSwitch && (ActiveCard() || GetViewOfButton() != view));
    if (overviewButton) overviewButton->SetInteractable(canSwitch);
    if (overviewBoard) overviewBoard->isInteractable = canSwitch;
    for (int index = 0; index < std::ssize(cardButtons); ++index)
        cardButtons[static_cast<size_t>(index)]->SetInteractable(canSwitch ||
                                                                 (index == activeIndex && AcceptsInput()));
}

void KorvelleKenoCardManager::OnLateFrame() {
    if (!std::exchange(hasChanged, false)) return;
    const bool showsOverview = view == View::Overview && !GetShownCard();
    gameBoard->SetActive(!showsOverview);
    if (overviewBoard) overviewBoard->SetActive(showsOverview);
    if (viewIcon) {
        const bool leadsToOverview = GetViewOfButton() == View::Overview;
        viewIcon->SetIcon(leadsToOverview ? "cards/icon-overview" : "cards/icon-board");
        viewWord->SetText(leadsToOverview ? "CARDS" : "BOARD");
    }
    OnCardsChanged.Raise();
}

}  // namespace casino::keno
