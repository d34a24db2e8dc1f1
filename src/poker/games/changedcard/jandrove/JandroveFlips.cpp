#include "poker/games/changedcard/jandrove/JandroveFlips.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "foundation/bundles/TextAssetDependencyLoader.h"
#include "poker/cards/Card.h"
#include "poker/cards/EvaluationCode.h"
#include "poker/cards/LexicographicRank.h"

namespace casino::poker {

REGISTER_COMPONENT(JandroveOverrides);

namespace {

bool LeavesNothingToDrawFor(HandResultType result) {
    using enum HandResultType;
    return result == FullHouse || result == Flush || result == Straight;
}

std::optional<JandroveBonusHand> ReadEntry(const nlohmann::json& entry,
                                           const JandroveBonusHand::Cards& dealt) {
    if (!entry.contains("flipFound") || !entry["flipFound"].is_boolean()) return std::nullopt;
    if (entry["flipFound"] == false) return JandroveBonusHand{.flipFound = false};

    const auto whole = [&](const char* name) {
        return entry.contains(name) && entry[name].is_number() ? std::trunc(entry[name].get<double>()) : -2;
    };
    const double index = whole("index"), delta = whole("delta");
    if (index < 0 || index >= handSize || std::abs(delta) != 1) return std::nullopt;

    JandroveBonusHand::Cards rising = dealt;
    std::ranges::sort(rising);
    const auto slot = std::ranges::find(dealt, rising[static_cast<size_t>(index)]) - dealt.begin();
    const JandroveBonusHand flip{static_cast<int>(slot), -static_cast<int>(delta)};
    return flip.AppliedTo(dealt) ? std::optional(flip) : std::nullopt;
}

}  // namespace

std::optional<JandroveBonusHand::Cards> JandroveBonusHand::AppliedTo(Cards dealt) const {
    const int card = dealt[flipCard], rank = card % ranksInSuit;
    const int flipped = card - rank + (rank - flipCardDiff + ranksInSuit) % ranksInSuit;
    if (std::ranges::find(dealt, flipped) != dealt.end()) return std::nullopt;
    dealt[flipCard] = flipped;
    return dealt;
}

std::vector<JandroveBonusHand> BestFlips(const JandroveBonusHand::Cards& dealt, const JandroveJudge& judge) {
    std::vector<JandroveBonusHand> best;
    const int dealtPay = judge.payOf(judge.resultOf(dealt));
    int standing = dealtPay;
    for (int slot = 0; slot < handSize; ++slot) {
        for (const int difference : {1, -1}) {
            JandroveBonusHand flip{slot, difference};
            if (const auto cards = flip.AppliedTo(dealt)) flip.eval = judge.resultOf(*cards);
            if (flip.eval == HandResultType::Nothing || flip.eval == HandResultType::JacksOrBetter) continue;
            const int pay = judge.payOf(flip.eval);
            if (pay < standing || (pay == dealtPay && LeavesNothingToDrawFor(flip.eval))) continue;
            if (pay > std::exchange(standing, pay)) best.clear();
            best.push_back(flip);
        }
    }
    return best;
}

int GetHandID(JandroveBonusHand::Cards cards) {
    for (int& code : cards) {
        const Card card(code);
        code = static_cast<int>(card.GetSuit()) * ranksInSuit + static_cast<int>(card.GetValue());
    }
    return LexicographicRank(cards);
}

void JandroveOverrides::Describe(engine::Fields& fields) { fields("overrideFamily", overrideFamily); }

std::optional<JandroveBonusHand> JandroveOverrides::PerformOverride(const JandroveBonusHand::Cards& dealt) {
    if (!overrideObject) {
        const std::string text = TextAssetDependencyLoader::GetStringFromBundleAsset(
            "jandroveoverrides", "JandroveOverrides" + overrideFamily);
        overrideObject.emplace(nlohmann::json::parse(text, nullptr, false));
        if (!text.empty() && !overrideObject->is_object())
            engine::log::Warning("The overrides of {} cannot be read", overrideFamily);
    }
    return Find(*overrideObject, dealt);
}

std::optional<JandroveBonusHand> JandroveOverrides::Find(const nlohmann::json& document,
                                                         const JandroveBonusHand::Cards& dealt) {
    const std::string id = std::to_string(GetHandID(dealt));
    if (!document.contains(id)) return std::nullopt;
    const std::optional<JandroveBonusHand> flip = ReadEntry(document[id], dealt);
    if (!flip) engine::log::Warning("The override of hand {} is invalid", id);
    return flip;
}

}  // namespace casino::poker
