#include "poker/cards/Card.h"

#include <array>

#include "engine/EnumName.h"
#include "engine/Log.h"
#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

namespace {

constexpr std::array suitsInCodeOrder = {Card::Suit::Spades, Card::Suit::Clubs, Card::Suit::Hearts,
                                         Card::Suit::Diamonds};

int SuitIndex(Card::Suit suit) {
    for (int index = 0; index < 4; ++index)
        if (suitsInCodeOrder[index] == suit) return index;
    return C_SPADE;
}

}  // namespace

Card::Card(int evaluationCode) {
    if (evaluationCode == JOKER) {
        MyValue = Value::Joker;
        MySuit = Suit::Spades;
    } else if (IsCard(evaluationCode)) {
        const int rank = evaluationCode % ranksInSuit;
        MyValue = rank == C_A ? Value::Ace : static_cast<Value>(rank + 1);
        MySuit = suitsInCodeOrder[evaluationCode / ranksInSuit];
    } else {
        engine::log::Warning("Invalid Card EvalValue = {}", evaluationCode);
    }
}

int Card::ToEval(bool valueOnly) const {
    if (MyValue == Value::Joker) return JOKER;
    int rank = C_2;
    if (MyValue == Value::Ace)
        rank = C_A;
    else if (MyValue < Value::Joker)
        rank = static_cast<int>(MyValue) - 1;
    return valueOnly ? rank : rank + ranksInSuit * SuitIndex(MySuit);
}

int Card::Compare(Value other) const {
    if (MyValue == Value::Joker) return 1;
    if (other == Value::Joker) return -1;
    const int difference = static_cast<int>(MyValue) - static_cast<int>(other);
    const bool anyAce = MyValue == Value::Ace || other == Value::Ace;
    return anyAce ? -difference : difference;
}

bool Card::IsRoyal() const { return MyValue != Value::Joker && ToEval(true) >= C_T; }

std::string Card::ToString() const {
    return fmt::format("{} of {}", engine::EnumName(MyValue), engine::EnumName(MySuit));
}

std::string GetSpriteName(Card::Value value, Card::Suit suit, bool wild) {
    std::string name;
    if (value != Card::Value::None) name += engine::EnumName(value);
    if (wild) name += "Wild";
    if (value != Card::Value::Joker) name += engine::EnumName(suit);
    return name;
}

}  // namespace casino::poker
