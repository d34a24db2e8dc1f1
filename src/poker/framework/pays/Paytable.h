// One pay table that a game offers: its rows for the drawn hand, for the dealt hand and for a hand with a
// bonus bet, and what they pay at a stake. One table of a scene is the active one.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/catalogue/GameFamily.h"
#include "poker/paytables/RowChange.h"

namespace casino::poker {

class PaytableModifier;

// A row in a scene: "FullHouse:9", with a top award "RoyalFlush:250:4000", and one that only a stake above
// the maximum bet earns "Flush:6:60:bonus".
void ReadField(PaytableValue& row, std::string_view text, const engine::SceneObject& from);
// The same, or with the row that it goes before: "FourEights:50:888>FourOfAKind".
void ReadField(RowChange& change, std::string_view text, const engine::SceneObject& from);

class Paytable : public engine::Component {
public:
    enum class PaytableType : uint8_t { Standard, Deal, Bonus };
    using Rows = std::span<const PaytableValue>;

    // If left empty, these two come from the family's built-in table. The percentage is the return, without a
    // percent sign.
    std::string heading, percentage;
    GameFamily family = GameFamily::F0SF0;
    bool useBonusFamily = false;
    GameFamily bonusFamily = GameFamily::F0SF0;
    bool useDealFamily = false;
    GameFamily dealFamily = GameFamily::F0SF0;
    bool applyMaxBetBonusFix = false;  // rows may reserve their top award for stakes above the maximum bet

    // In the order in which a hand is tested. These four do not ask whether the table is in use.
    virtual Rows GetValues(PaytableType type = PaytableType::Standard) const;
    int CountPayCats(PaytableType type = PaytableType::Standard) const;
    bool ContainsCategory(HandResultType result, PaytableType type = PaytableType::Standard) const;
    GameType GetGameType(PaytableType type = PaytableType::Standard) const;

    // Whether the table of this type pays; if not, the standard one does in its place.
    bool IsInUse(PaytableType type) const;
    // The table that pays a drawn hand: the bonus one, if in use, while that hand has its bonus bet.
    PaytableType TableFor(int iHandIndex) const;

    // For the player: "Deuces Wild", and the name of a row in this game.
    std::string GetGameName() const;
    std::string GetHandName(HandResultType result) const;

    // The credits for one hand; a table that is not in use pays like the standard one.
    virtual int CalculateWinnings(HandResultType result, int stake,
                                  PaytableType type = PaytableType::Standard) const;
    // One to five times the pay for one credit, without the top award.
    std::array<int, 5> GetValsForResult(HandResultType result) const;

    // Announces it as OnPaytableSet, unless it is the active one already.
    void SetAsActivePaytable();
    bool IsThisActivePaytable() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

    // Takes the scene's rows, or else the built-in ones, and makes the scene's changes. A game whose rows
    // differ by family goes on from there: `ChangeRows(PaytableType::Bonus, raised.Of(family))`.
    virtual void SetValues();
    void ChangeRows(PaytableType type, std::span<const RowChange> rowChanges);
    // The rows of a table, to be changed. A bonus or deal table that was not in use comes into use, and
    // begins as a copy of the standard one.
    std::vector<PaytableValue>& OwnRows(PaytableType type);
    virtual int CalcWinnings(Rows vals, int stake, float payMod, HandResultType eval) const;
    float GetModifier(int bet, HandResultType eval) const;

    std::vector<PaytableValue> paytableValues, bonusPaytableValues, dealPaytableValues;

private:
    std::vector<RowChange> bonusChanges;
    engine::Ref<PaytableModifier> paytableModifier;
};

using PaytableType = Paytable::PaytableType;

}  // namespace casino::poker
