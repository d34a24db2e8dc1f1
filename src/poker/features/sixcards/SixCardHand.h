// A hand that can have an extra card beside its five, and is then paid for the best reading of the six: any
// five of them, or all six where the table has rows for that. Only the chosen reading is announced.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

struct Reading {
    static constexpr int extraSlot = cardsInHand, none = extraSlot + 1;

    HandResultType result = HandResultType::Nothing;
    int leftOut = extraSlot;  // the slot of the card that does not count

    // Of six cards, or six codes, those that count.
    template <class T>
    std::vector<T> Of(std::span<const T, cardsInHand + 1> six) const {
        std::vector<T> counted(six.begin(), six.end());
        if (leftOut != none) counted.erase(counted.begin() + leftOut);
        return counted;
    }
};

class SixCardHand : public Hand {
public:
    using SixCodes = std::span<const int, cardsInHand + 1>;

    const std::optional<Card>& GetExtraCard() const { return extraCard; }
    // The best reading of any six cards, the extra one last, at this hand's bet.
    Reading FindReading(SixCodes codes) const;
    // The best reading of the hand's own cards; none unless it has all six.
    std::optional<Reading> GetReading() const;

    bool CanTrainerJudge() const override { return !extraCard; }
    void EvaluateMe(int ind) override;
    void ReplaceAllCardsAndShuffle() override;

protected:
    // An extra card that belongs to the hand's pack goes back there when it is removed.
    void SetExtraCard(const Card& card);
    void RemoveExtraCard();
    // Of readings that pay the same, the first stands: the five cards alone, then the extra card in place of
    // the fifth down to the first, then all six.
    virtual bool WinsTie(HandResultType /*later*/, HandResultType /*first*/) const { return false; }
    void PlayResultSound(HandResultType result) override;

private:
    std::array<int, cardsInHand + 1> GetSixCodes() const;

    std::optional<Card> extraCard;
};

}  // namespace casino::poker
