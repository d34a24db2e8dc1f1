// One of Mendrix's two rounds: its three bonus hands on a panel, which can grow over the table. The scene
// builds it at its large size and scales it down, so that it is sharp when grown.
#pragma once

#include "engine/ui/Label.h"
#include "poker/features/extrahands/ExtraHands.h"

namespace casino::poker {

class MendrixPanel : public ExtraHands {
public:
    // Every hand holds the dealt royal cards of that suit, and cannot draw the other dealt ones.
    void Begin(Card::Suit chosen);
    void End();
    // Each hand also holds the royal cards that its counterpart on the first panel has drawn. Returns how
    // many there were.
    int CarryOverFrom(const MendrixPanel& first) const;
    int MostRoyalsHeld() const;
    bool HasRoyalFlush() const;
    void FlashWins() const;

    bool IsEnlarged() const { return isEnlarged; }
    engine::Routine Enlarge(bool grows);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    void ShowResult(const ExtraHand& hand) const;

    engine::Ref<engine::SceneObject> signs;
    engine::Ref<engine::Label> winLabel;
    engine::Vec2 enlargedAt;
    std::string moveClip;

    engine::Vec2 restingAt, restingScale;
    Card::Suit suit = Card::Suit::Clubs;
    bool isEnlarged = false;
};

// With or without wild cards.
bool IsAnyRoyalFlush(HandResultType result);

}  // namespace casino::poker
