// One playing card, as it lies in a pack, a hand or a message. Two cards are equal when value and suit are.
#pragma once

#include <cstdint>
#include <string>

namespace casino::poker {

class Card {
public:
    // The ace is numbered first, but ranks highest. None stands for no value, and is never dealt.
    enum class Value : std::uint8_t {
        Ace,
        Two,
        Three,
        Four,
        Five,
        Six,
        Seven,
        Eight,
        Nine,
        Ten,
        Jack,
        Queen,
        King,
        Joker,
        None
    };
    // Evaluation codes number the suits in another order: convert by ToEval.
    enum class Suit : std::uint8_t { Clubs, Diamonds, Hearts, Spades };

    constexpr Card(Value value, Suit suit) : MyValue(value), MySuit(suit) {}
    // From an evaluation code, 0 to 52; any other number is the ace of clubs, with a warning.
    explicit Card(int evaluationCode);

    constexpr Value GetValue() const { return MyValue; }
    constexpr Suit GetSuit() const { return MySuit; }

    constexpr bool IsHeld() const { return bHeld; }
    constexpr void Hold() { bHeld = true; }
    constexpr void Unhold() { bHeld = false; }

    // The evaluation code, or with valueOnly the rank alone, from 0 for a two to 12 for an ace. A joker is 52
    // either way.
    int ToEval(bool valueOnly = false) const;
    // Above 0 when this card ranks above the value, below 0 when below. A joker ranks above everything.
    int Compare(Value other) const;
    // A ten or better.
    bool IsRoyal() const;
    std::string ToString() const;

    friend constexpr bool operator==(const Card& a, const Card& b) {
        return a.MyValue == b.MyValue && a.MySuit == b.MySuit;
    }

    // False for a card that was made up because its pack had none left: it never goes back into a pack.
    bool Replace = true;

private:
    Value MyValue = Value::Ace;
    Suit MySuit = Suit::Clubs;
    bool bHeld = false;
};

// The name of a card's face among the pictures: "TwoWildHearts", "Joker".
std::string GetSpriteName(Card::Value value, Card::Suit suit, bool wild);

}  // namespace casino::poker
