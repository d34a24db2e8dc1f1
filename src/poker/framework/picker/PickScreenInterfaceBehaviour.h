// The card picker, where a player in training chooses the first cards of the next deal. Every dealt card
// passes through it on its way into the hand, so each table has one.
#pragma once

#include <vector>

#include "engine/ui/Picture.h"
#include "foundation/Instance.h"
#include "poker/framework/picker/NativeCardButtonBehaviour.h"
#include "poker/framework/round/Records.h"
#include "poker/framework/views/SwipeableObject.h"

namespace casino::poker {

class Paytable;

class PickScreenInterfaceBehaviour : public SwipeableObject {
public:
    static inline engine::Ref<PickScreenInterfaceBehaviour> instance;

    // Forced cards stay armed until the round has been drawn, or training ends.
    bool CardsPicked() const { return !SpecificCards.empty(); }
    int AmountPicked() const { return static_cast<int>(SpecificCards.size()); }
    // Arms cards of a game's own choosing, in training or not.
    void SetPickedCards(std::vector<Card> cards);
    virtual void Reset() { SpecificCards.clear(); }

    virtual void Open();
    virtual void Close(bool playsClick);
    void Click(int i) override;

protected:
    using CardButton = NativeCardButtonBehaviour;
    using CardButtons = std::vector<engine::Ref<CardButton>>;

    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void OnStart() override;
    // Clubs, diamonds, hearts and spades, each from the two to the ace; then the joker.
    Buttons GetSwipeZones() const override;

    // Passes the request on as DealCard, with a forced card where one is armed.
    virtual void PreDealCard(const DealCardRequest& R);

    virtual void SetupCardsNative();
    // Shows the joker in joker games only.
    virtual void SetJoker();
    bool JokerActive() const { return joker && joker->Object().IsSwitchedOn(); }
    // True when this pick has completed the hand.
    virtual bool CardButtonClicked(CardButton& button);
    virtual Card GetPickedCard(const CardButton& button) const;
    // Takes the first iNumCards picks as the forced cards.
    virtual void SetProspectiveHand(int iNumCards);
    // Undoes the picks made since the picker was opened; armed cards stay armed.
    virtual void ClearButtonClicked(bool PlayAudio);
    void ReturnToGameButtonClicked();

    CardButtons clubs, diamonds, hearts, spades;
    engine::Ref<CardButton> joker;
    std::vector<engine::Ref<engine::Picture>> handCards;  // show the picks
    std::string backSprite = "cards/mini/Back";
    engine::Ref<engine::SceneObject> pickScreenPanel;
    engine::Ref<engine::Button> returnToGameButton, clearButton;

    CardButtons pickedCards;          // since the picker was opened, in their order
    std::vector<Card> SpecificCards;  // armed

private:
    void ArmPicks();
    void OnPaytableSet(const Paytable& paytable);
};

// The base of the games' own pickers. There is one layout, so it adds nothing.
class UpdatedPickScreenInterfaceBehaviour : public PickScreenInterfaceBehaviour {};

}  // namespace casino::poker
