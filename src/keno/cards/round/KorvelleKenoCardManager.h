// The cards of a game with several, and what the player sees of them: one card, or all of them in one of two
// views. Whoever changes a card or a bet says so here, and the displays follow once a frame.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "keno/cards/round/FlashData.h"
#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino {
class CanvasGroupHelper;
}

namespace casino::keno {

class KorvelleKenoCardManager : public engine::Component {
public:
    enum class View {
        GameBoard,  // the picks of all cards on one board
        Overview,   // a small board for each card
    };
    using Cards = std::vector<engine::Ref<KorvelleKenoCard>>;
    using CardAction = std::function<void(KorvelleKenoCard&)>;

    static inline engine::Ref<KorvelleKenoCardManager> instance;
    static inline engine::Event<> OnCardSwitched;
    // Raised at the end of a frame in which anything has changed that a display may show.
    static inline engine::Event<> OnCardsChanged;

    static std::string StorageKey();
    const Cards& GetAvailableCards() const { return availableCards; }
    int CardCount() const { return static_cast<int>(availableCards.size()); }
    KorvelleKenoCard& GetCard(int index) const { return *availableCards.at(static_cast<size_t>(index)); }
    engine::Color GetColor(int index) const {
        return cardColors.at(static_cast<size_t>(index) % cardColors.size());
    }
    int GetTotalPicks() const;
    int GetAvailableWinnings() const;
    // From now on only these cards play, in a bonus. An empty list ends the bonus.
    void SetBonusCards(Cards cards);
    bool SitsOutBonus(const KorvelleKenoCard& card) const;

    // The card that is shown alone, and its index. In an all-card view: null, and -1.
    KorvelleKenoCard* ActiveCard() const { return activeIndex < 0 ? nullptr : &GetCard(activeIndex); }
    int ActiveIndex() const { return activeIndex; }
    // The active card, or the one that a sweep shows in passing.
    const KorvelleKenoCard* GetShownCard() const;
    // The all-card view that shows, or that showed last.
    View GetView() const { return view; }
    void SwitchCard(int cardIndex);
    void SwitchBoard(View newView);
    // Returns to all cards, for a draw.
    virtual void OnStartPressed() { SwitchBoard(View::GameBoard); }
    // Whether that view shows the picks of a card.
    virtual bool ShowsPicksOf(const KorvelleKenoCard& card, View) const { return card.GetBet() > 0; }

    // Whether the player may press anything that concerns cards or bets.
    bool AcceptsInput() const;
    bool CanSwitch() const { return AcceptsInput() && !IsHeldOnCard(); }
    virtual bool IsPickingEnabled() const;
    void EnableAllButtons(bool enable);

    virtual void OnValuePicked() { MarkChanged(); }
    virtual void ValueDrawn(int number);
    void EraseAllDrawn();
    // These go over the cards one after another; nothing can be pressed meanwhile.
    void QuickpickAll();
    void EraseAll();

    // The card that blinks, if it has won.
    const KorvelleKenoCard* GetFlashingWinner() const;
    // Whether that card blinks, and is dark at this moment.
    bool IsFlashDark(const KorvelleKenoCard& card) const {
        return flash && !flash->isFlash && flash->cardIndex == card.GetIndex();
    }
    void SetFlash(std::optional<FlashData> newFlash);
    void MarkChanged();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnLateFrame() override;

    // Where the button for all cards leads now.
    virtual View GetViewOfButton() const { return View::GameBoard; }
    // A card with a bet needs its spots before the player may leave it.
    virtual bool IsHeldOnCard() const;
    View GetOtherView() const { return view == View::GameBoard ? View::Overview : View::GameBoard; }

private:
    engine::Routine Sweep(CardAction action);
    void CallSwitchBoard();
    void OnOverviewPressed();

    Cards availableCards;
    std::vector<engine::Color> cardColors{engine::white};
    std::vector<engine::Ref<engine::Button>> cardButtons;
    engine::Ref<engine::Button> allCards, overviewButton;
    engine::Ref<engine::SceneObject> gameBoard, overviewBoard;
    engine::Ref<engine::Label> viewIcon, viewWord;  // of a button that goes from one view to the other
    float sweepStep = 0.2f;                         // seconds for each card
    engine::Ref<CanvasGroupHelper> clickBlocker;    // lies over the cards during a sweep; can be missing

    Cards bonusCards;
    int activeIndex = -1;
    int sweptIndex = -1;
    View view = View::GameBoard;
    std::optional<FlashData> flash;
    bool areButtonsEnabled = false;
    bool hasChanged = true;
};

}  // namespace casino::keno
