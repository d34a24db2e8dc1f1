// The dealer's view side: what is done to the views of all hands at once, which picture a card has, and the
// previews of the next deal's bet.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "poker/cards/Card.h"

namespace casino::poker {

class HandInterfaceBehaviour;

class DealingSystemInterfaceBehaviour : public engine::Component {
public:
    static inline engine::Ref<DealingSystemInterfaceBehaviour> instance;

    // Counts the main hands.
    int CountInterfaces() const;
    HandInterfaceBehaviour& GetHandInterface(int iHand) const;

    virtual void HideAllCards();
    virtual void HideAllHandIndicators();
    void ShowAllHeldIndicators() const;
    void PauseMainScreen() const;
    void UnpauseMainScreen() const;

    // Announces the total bet, its text, and the bets that pays are shown for.
    void UpdateBetPreviews();
    // The name of the card's picture.
    virtual std::string GetFrontSprite(const Card& C, int iHandIndex) const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnStart() override { Start(PrepareFaces()); }

    virtual void UpdateBetPreviews_Custom() { UpdateBetPreviews_Standard(); }
    void UpdateBetPreviews_Standard() const;
    void UpdateBetPreviews_Line() const;

    int smallFacesFrom = 4;  // from this many hands on, all but hand 0 have small faces; 0: every hand has
    bool suffixBonusOnBetLabel = false;
    bool bIncludeBonusWhenUpdatingPreviews = false;
    bool bIgnoreBonusForPaytables = false;

private:
    engine::Routine PrepareFaces() const;
};

}  // namespace casino::poker
