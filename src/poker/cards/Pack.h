// The pack that a hand is dealt from: the cards that can still come. The first comes next, and a used card
// goes back behind the last.
#pragma once

#include <span>
#include <utility>
#include <vector>

#include "poker/cards/Card.h"

namespace casino::poker {

class Pack {
public:
    Pack() = default;
    explicit Pack(std::vector<Card> cards) : Cards(std::move(cards)) {}
    // The 52 cards in order: clubs, diamonds, hearts, spades, each from the ace to the king.
    static Pack Standard();

    void SetCards(std::vector<Card> cards) { Cards = std::move(cards); }

    // Takes the front card, and marks it as not held. The pack must have one.
    Card Deal();
    // The cards that come next, which stay in the pack.
    std::span<const Card> Peek(int iNumCardsToPeek) const;
    // Every order is equally likely.
    void Shuffle();

    // Takes the card equal to the given one out of the pack; makes one up when the pack has none.
    Card FindMatchingCard(const Card& Other, bool doDebug = false);
    // Puts a used card back, unless it was made up.
    void ReplaceCard(const Card& card);
    void AddCard(const Card& card) { Cards.push_back(card); }
    void RemoveCard(const Card& card);
    void RemoveSimilarCard(const Card& card) { RemoveCard(card); }
    // AddCopies puts more copies of a card into the pack, and SetAside takes a card out, until Restore. A
    // copy that has been dealt does not come back.
    void AddCopies(Card card, int count);
    void SetAside(const Card& card);
    void Restore();
    // -1 when there is none.
    int GetCardIndex(const Card& card) const;
    bool ContainsMatchingCard(Card::Value value, Card::Suit suit) const {
        return GetCardIndex({value, suit}) >= 0;
    }

    std::vector<Card> Cards;  // the next card to be dealt first

private:
    std::vector<Card> aside;
};

}  // namespace casino::poker
