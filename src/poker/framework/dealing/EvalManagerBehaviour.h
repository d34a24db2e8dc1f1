// Says what a hand is worth: the first row of the paytable that its cards satisfy. Hands ask over the bus,
// and every answer is followed by whether it can be bettered; a game that tries several readings of its cards
// asks FindResult, which announces nothing.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "foundation/Instance.h"
#include "poker/cards/CategoryEvaluator.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

struct EvaluationTableEntry {
    int iReturnValue = 0;  // the pay for one credit
    HandResultType Result = HandResultType::Nothing;
};

class EvalManagerBehaviour : public BusListener {
public:
    using Table = std::vector<EvaluationTableEntry>;

    static inline engine::Ref<EvalManagerBehaviour> instance;

    // Which row these cards would pay on that hand; Nothing when there is none.
    HandResultType FindResult(std::span<const int> Cards, WildSet Wilds, int iHandIndex = 0);
    // The same on any table, whatever is bet and whichever is the active one.
    HandResultType FindResult(std::span<const int> Cards, WildSet Wilds, const Paytable& paytable,
                              PaytableType type = PaytableType::Standard);
    // Whether they satisfy one result, whatever the paytable.
    bool Satisfies(std::span<const int> Cards, WildSet Wilds, HandResultType result);
    bool IsUnbeatable(HandResultType result);

    static Table GetEvaluationTableForPaytableVals(std::span<const PaytableValue> paytableValues);
    static std::string_view GetHandName(HandResultType H, const Paytable* paytable);

protected:
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;

    virtual void CreateEvaluationTables();
    // Raises the flag for a result that no draw can better.
    virtual Category GetPCat(HandResultType H, bool& Unbeatable);
    // The bonus rows alone, if the paytable has any and that hand's bonus bet is on; else the standard rows.
    const Table& GetTableFor(int iHandIndex) const;
    // The walk over the rows. A game that reads cards in several ways overrides this.
    virtual HandResultType FindInTable(const Table& table, std::span<const int> Cards, WildSet Wilds);
    virtual void Evaluate(const EvaluationHand& H);
    virtual void EvaluateDeal(const EvaluationHand& H);
    // Calls the hand back, and announces what goes with its result.
    void Answer(const EvaluationHand& H, HandResultType result);

    PCatNRV Eval;
    Table EvaluationTable, BonusEvaluationTable, DealEvaluationTable;
    const Paytable* activePaytable = nullptr;

private:
    void OnPaytableSet(const Paytable& paytable);
    void EvaluateSpecificPaycat(const SpecificEvaluationHand& H);
};

}  // namespace casino::poker
