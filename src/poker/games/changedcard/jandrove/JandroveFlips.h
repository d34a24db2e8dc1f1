// The rules of Jandrove's flip: which dealt card turns into its neighbour of the same suit. Cards are
// evaluation codes.
#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include <nlohmann/json.hpp>

#include "engine/core/Component.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

struct JandroveBonusHand {
    using Cards = std::array<int, 5>;

    int flipCard = 0;      // the slot
    int flipCardDiff = 0;  // 1 is one value down, -1 one up; king and ace are neighbours, and ace and two
    HandResultType eval = HandResultType::Nothing;
    bool flipFound = true;  // false: an override that forbids a flip

    // Nothing where the new card is in the hand already.
    std::optional<Cards> AppliedTo(Cards dealt) const;
};

struct JandroveJudge {
    std::function<HandResultType(const JandroveBonusHand::Cards&)> resultOf;
    std::function<int(HandResultType)> payOf;
};

// The flips that pay most, and no less than the dealt hand, in order: from the left, down before up. A mere
// high pair is not worth a flip, and neither is a full house, a flush or a straight that pays only what was
// dealt, since the draw could not better it. The last flip of the list is made, unless its result is the
// dealt one.
std::vector<JandroveBonusHand> BestFlips(const JandroveBonusHand::Cards& dealt, const JandroveJudge& judge);

// The place of the hand among all 2,598,960, with the cards numbered as in a new pack.
int GetHandID(JandroveBonusHand::Cards cards);

// A component beside a pay table, for the hands whose flip a document decides instead, by their id.
//
//     {"443204": {"flipFound": true, "index": 1, "delta": -1}, "17": {"flipFound": false}}
//
// The index counts the cards by rising evaluation code, and a delta of 1 is one value up.
class JandroveOverrides : public engine::Component {
public:
    // Nothing for a hand that the document does not know, or whose entry makes no sense.
    std::optional<JandroveBonusHand> PerformOverride(const JandroveBonusHand::Cards& dealt);
    static std::optional<JandroveBonusHand> Find(const nlohmann::json& document,
                                                 const JandroveBonusHand::Cards& dealt);

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::string overrideFamily;
    std::optional<nlohmann::json> overrideObject;
};

}  // namespace casino::poker
