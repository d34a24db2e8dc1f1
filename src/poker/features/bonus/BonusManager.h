// Says which hands are bonus hands in the games whose sixth credit is a bet on four of a kind. It keeps the
// final results of the round and the picks that they have earned.
#pragma once

#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

class BonusManager : public BusListener {
public:
    static inline engine::Ref<BonusManager> instance;
    static BonusManager* GetInstance() { return instance.Get(); }

    // What a hand stakes when it has its bonus bet.
    static constexpr int bonusStake = 6;

    bool DealtBonus = false, BJ_DealtBonus = false;
    int numberOfPicks = 0;

    bool IsDealBonus() const { return DealtBonus; }
    bool IsTopBJBonus() const { return BJ_DealtBonus; }
    bool IsDrawBonus(int iHand) const;
    // Whether any hand of the last draw is a bonus hand.
    bool IsActiveBonus() const;
    bool IsActiveBJBonus() const;

    void AddPicks(int thisHandPicks) { numberOfPicks += thisHandPicks; }
    int GetTotalPicks() const { return numberOfPicks; }
    void ResetTotalPicks() { numberOfPicks = 0; }

    // Whether the row that was paid is a four of a kind. Where deuces are wild, only four deuces count.
    static constexpr bool IsFourOfAKind(HandResultType Result, GameType type) {
        using enum HandResultType;
        if (AreDeucesWild(type)) return Result == FourTwoPlusAce || Result == FourW;
        return Result == FourOfAKind || (Result >= FourOfAKind_AceKicker && Result <= FourOfAKind_5ThruK);
    }
    // The same, in the game type of the active paytable.
    static bool IsFourOfAKind(HandResultType Result);

    // These two go by the cards of a hand, with nothing wild.
    static bool IsFourOfAKindSpecific(int i);
    static HandResultType GetSpecificPaycat(int HandIndex);

    static constexpr int GetNumberOfPicks(HandResultType Result) {
        using enum HandResultType;
        if (Result == FourOfAKind_AceKicker || Result == FourOfAKind_Aces) return 3;
        return Result == FourOfAKind_234Kicker || Result == FourOfAKind_234 ? 2 : 1;
    }
    // The rows that a pay table marks as earning picks.
    static bool IsBonusedPaycat(HandResultType eval, bool isDw);

    static constexpr bool IsTopBJ(HandResultType Result) {
        return Result == HandResultType::FourOfAKind_Aces_BJ;
    }
    static constexpr bool IsBlackJack(HandResultType Result) {
        return Result >= HandResultType::FourOfAKind_Aces_BJ && Result <= HandResultType::FourOfAKind_BJ;
    }

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;
    virtual void onEvaluationsBegin();
    // The results come in the order of the hands; those beyond the last place are passed over.
    virtual void onFinalEvaluationReceived(HandResultType result);

    std::vector<HandResultType> HandResults;  // empty before the first draw
    int ResultIndex = 0;

private:
    void onDealEvaluationReceived(HandResultType result);
};

}  // namespace casino::poker
