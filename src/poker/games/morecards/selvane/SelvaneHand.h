// Selvane's hand, in which one card, the carrier, can split off an attached card, and its view.
#pragma once

#include "poker/features/sixcards/SixCardHandView.h"

namespace casino::poker {

// A card of the carrier's suit, this many ranks above it, wrapping around between king and ace. It comes from
// no pack, so the hand may hold the same card already.
Card AttachedCardFor(const Card& carrier, int offset);

class SelvaneHand : public SixCardHand {
public:
    // The card that splits if this hand draws it.
    std::optional<Card> target;

    void Split(int slot, int offset);
    void EndSplit() { RemoveExtraCard(); }
    int GetCarrierSlot() const { return carrierSlot; }

protected:
    bool WinsTie(HandResultType later, HandResultType first) const override { return later < first; }

private:
    int carrierSlot = 0;
};

// Both cards share the carrier's place, at three fifths of their size inside a frame, for as long as the
// carrier lies face up. The plate of a result has that result's colour.
class SelvaneNoSplitHandInterface : public SixCardHandView {
public:
    void ShowExtraCard(const Card& card) override;
    void HideExtraCard() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnFrame() override;
    void LightWinningCards(HandResultType result) override;

private:
    void SetOpen(bool opens);
    // From 0 for one card to 1 for two.
    void Spread(float part);

    engine::Ref<engine::SceneObject> selvaneFrame;
    engine::Ref<CardPicture> carrier;
    bool isOpen = false;
    engine::Tween opening;
};

}  // namespace casino::poker
