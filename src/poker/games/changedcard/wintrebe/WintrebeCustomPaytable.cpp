#include "poker/games/changedcard/wintrebe/WintrebeCustomPaytable.h"

#include "engine/EnumName.h"
#include "engine/Log.h"
#include "engine/core/Random.h"
#include "foundation/bundles/TextAssetDependencyLoader.h"
#include "poker/cards/LexicographicRank.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/changedcard/wintrebe/WintrebeTables.h"
#include "poker/trainer/StoplightBinding.h"

namespace casino::poker {

REGISTER_COMPONENT(WintrebeCustomPaytable);

namespace {

bool IsAmong(std::span<const int> cards, int card) { return std::ranges::find(cards, card) != cards.end(); }

}  // namespace

const WintrebeCustomPaytable* WintrebeCustomPaytable::Active() {
    return dynamic_cast<const WintrebeCustomPaytable*>(GameStateManagerBehaviour::GetActivePaytable());
}

void WintrebeCustomPaytable::SetValues() {
    Paytable::SetValues();
    applyMaxBetBonusFix = true;
    ChangeRows(PaytableType::Standard, WintrebeTable::Of(family).topAwards);
}

int WintrebeCustomPaytable::BonusTrigger() const { return WintrebeTable::Of(family).bonusTrigger; }

int WintrebeCustomPaytable::FifthCardFor(const std::array<int, 4>& four) const {
    const std::string name(engine::EnumName(family));
    if (!map) map = TextAssetDependencyLoader::GetStringFromBundleAsset("wintrebemaps", name);
    const auto place = static_cast<size_t>(LexicographicRank(four));
    const int mapped = place < map->size() ? static_cast<unsigned char>((*map)[place]) : cardsInPack;
    if (mapped < cardsInPack && !IsAmong(four, mapped)) return mapped;

    engine::log::Warning("The map {} names no fifth card at {}", name, place);
    const Hand& hand = DealingSystem::instance->GetHand(0);
    int best = 0, most = -1;
    for (int card = 0; card < cardsInPack; ++card) {
        if (IsAmong(four, card)) continue;
        const Cards cards{four[0], four[1], four[2], four[3], card};
        const int pay = hand.PayFor(EvalManagerBehaviour::instance->FindResult(cards, hand.GetWildcards()));
        if (pay > most) std::tie(most, best) = std::pair(pay, card);
    }
    return best;
}

WintrebeCustomPaytable::Cards WintrebeCustomPaytable::GetDealCardsWithPicked(
    std::span<const int> picked) const {
    std::array<int, 4> four{};
    for (size_t slot = 0; slot < four.size(); ++slot) {
        if (slot < picked.size()) {
            four[slot] = picked[slot];
            continue;
        }
        do four[slot] = engine::TheRandom().Range(0, cardsInPack);
        while (IsAmong(std::span(four).first(slot), four[slot]));
    }
    return {four[0], four[1], four[2], four[3], FifthCardFor(four)};
}

WintrebeCustomPaytable::Cards WintrebeCustomPaytable::GetDealCards() const {
    constexpr int silentHands = 3;
    Cards best{};
    double most = 0;
    for (int hand = 0; hand < silentHands; ++hand) {
        const Cards cards = GetDealCardsWithPicked({});
        const double worth =
            StoplightBinding::GetEV(family, cards[0], cards[1], cards[2], cards[3], cards[4]);
        if (hand == 0 || worth > most) std::tie(most, best) = std::pair(worth, cards);
    }
    return best;
}

}  // namespace casino::poker
