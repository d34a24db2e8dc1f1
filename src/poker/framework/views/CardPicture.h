// One place for a card on the table. It shows the back, or the face of the card that lies there, turns over
// when that changes, and is lit or dimmed by the result. It stays for the whole scene: only its face changes.
#pragma once

#include <optional>

#include "engine/ui/Picture.h"
#include "poker/cards/Card.h"

namespace casino::poker {

// Its picture is the face.
class CardPicture : public engine::Picture {
public:
    enum class Light { Plain, Lit, Dimmed };

    // Lays a card there, face up.
    void SetCard(const Card& card, std::string_view face);
    void RemoveCard();
    const std::optional<Card>& GetCard() const { return card; }

    // The light goes out when the card turns.
    void SetFaceUp(bool up);
    bool IsFaceUp() const { return isFaceUp && card; }

    void SetBack(std::string_view name);
    // Without its back, a card that is not face up leaves its place empty.
    void SetBackShown(bool shown);
    bool IsBackShown() const { return isBackShown; }

    void SetLight(Light newLight);
    Light GetLight() const { return light; }
    // A card that is not played with lies in the shade.
    void SetInShade(bool inShade) { isInShade = inShade; }
    bool IsInShade() const { return isInShade; }

    // Ends its turn and the change of its light at once.
    void SkipTurn() { edgeOn = lightChanged = -1; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnDraw(engine::Painter& painter, engine::Vec2 size) override;

private:
    engine::PictureRef UpperSide() const;
    engine::PictureRef SideInView() const;
    // Called after every change of what is to show, with the side that was in view before it.
    void TurnFrom(const engine::PictureRef& seen);

    std::string backName = "cards/main/Back", lightName;
    float lightMargin = 0;     // how far the light reaches beyond the card
    float turnSeconds = 0.2f;  // 0: it changes at once
    engine::Color shade{146, 149, 156};

    std::optional<Card> card;
    engine::PictureRef back, glow, turningFrom;
    double edgeOn = -1;  // when the turning card is at its narrowest
    double lightChanged = -1;
    Light light = Light::Plain;
    bool isFaceUp = false, isBackShown = true, isInShade = false;
};

}  // namespace casino::poker
