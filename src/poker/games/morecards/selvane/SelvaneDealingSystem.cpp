#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"

#include <numbers>

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "poker/features/sixcards/SixCardPays.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/morecards/selvane/SelvaneHand.h"
#include "poker/games/morecards/selvane/SelvanePays.h"

namespace casino::poker {

REGISTER_COMPONENT(SelvaneDealingSystem);

void SelvaneDealingSystem::Describe(engine::Fields& fields) {
    SixCardDealingSystem::Describe(fields);
    fields("ray", ray)("flare", flare)("splitClip", splitClip);
}

SelvaneHand& SelvaneDealingSystem::HandAt(int index) const { return GetHand(index).Need<SelvaneHand>(); }

int SelvaneDealingSystem::DrawOffset() { return engine::TheRandom().Range(-1, 2); }

std::optional<SelvaneDealingSystem::Split> SelvaneDealingSystem::SetupSplit() {
    if (const std::optional<Split> forced = forcedSplit.Take()) return forced;
    const auto odds = SelvanePaytableData::Of(GameStateManagerBehaviour::GetActivePaytable()->family);
    if (engine::TheRandom().Range(0, odds.splitRangeMax + 1) > odds.splitOnDealMax) return {};
    return Split{engine::TheRandom().Range(0, cardsInHand), DrawOffset()};
}

void SelvaneDealingSystem::BeginDealing() {
    splitOnDeal = IsBonusOn() ? SetupSplit() : std::nullopt;
    for (int index = 0; index < std::ssize(Hands); ++index) HandAt(index).target.reset();
    SixCardDealingSystem::BeginDealing();
}

void SelvaneDealingSystem::CopyDealTo(Hand& hand) {
    SixCardDealingSystem::CopyDealTo(hand);
    const std::vector<Card>& pack = hand.GetActivePack().Cards;
    if (splitOnDeal)
        HandAt(hand.HandIndex).Split(splitOnDeal->slot, splitOnDeal->offset);
    else if (IsBonusOn())
        HandAt(hand.HandIndex).target = pack[engine::TheRandom().Range(0, static_cast<int>(pack.size()))];
}

void SelvaneDealingSystem::MatchOtherHands(int iCard, const Card& card) {
    SixCardDealingSystem::MatchOtherHands(iCard, card);
    if (!splitOnDeal || splitOnDeal->slot != iCard) return;
    for (const Hand* hand : GetFollowers()) HandAt(hand->HandIndex).Split(iCard, splitOnDeal->offset);
}

HoldWorth::Hold SelvaneDealingSystem::ChooseHold(const HoldWorth& worth) {
    const auto dealt = GetHand(0).GetCodes();
    const HoldWorth::Choice plain = worth.Best(dealt);
    if (!splitOnDeal) return plain.hold;
    SixCardPays pays;
    const auto payOf = [&, attached = HandAt(0).GetExtraCard()->ToEval()](HoldWorth::Cards five) {
        return pays.Of(std::array{five[0], five[1], five[2], five[3], five[4], attached}.data());
    };
    const HoldWorth::Choice split = HoldWorth::BestKeeping(1u << splitOnDeal->slot, dealt, payOf);
    return split.worth > plain.worth ? split.hold : plain.hold;
}

void SelvaneDealingSystem::BeginDrawing() {
    if (splitOnDeal && GetHand(0).CanDraw(splitOnDeal->slot))
        for (int index = 0; index < std::ssize(Hands); ++index) HandAt(index).EndSplit();
    SixCardDealingSystem::BeginDrawing();
}

void SelvaneDealingSystem::AfterCard(const DealCardRequest& card) {
    const SelvaneHand& hand = HandAt(card.Hand);
    if (IsDealing() && splitOnDeal && splitOnDeal->slot == card.Card)
        LockWhile(*this, Strike(card.Hand, *splitOnDeal));
    else if (IsDrawing() && hand.target == *hand.GetCard(card.Card))
        LockWhile(*this, Strike(card.Hand, {card.Card, DrawOffset()}));
}

engine::Routine SelvaneDealingSystem::Strike(int handIndex, Split split) {
    SelvaneHand& hand = HandAt(handIndex);
    if (IsInstant()) co_return hand.Split(split.slot, split.offset);

    AudioManagerBehaviour::instance->PlayClip(splitClip);
    co_await CastRayAt(hand.GetInterface().GetCardSprite(split.slot).Object());
    hand.Split(split.slot, split.offset);
    engine::FadeTo(*flare, 0, 0.6f);
    co_await engine::FadeTo(*ray, 0, 0.35f).Ease(engine::Ease::InQuad);
    ray->SetActive(false);
}

engine::Tween SelvaneDealingSystem::CastRayAt(const engine::SceneObject& place) {
    const engine::Matrix toStage = ray->ParentToWorld().Inverse().value_or(engine::Matrix());
    const engine::Rect card = (toStage * place.ToWorld()).Bounds(place.Area());
    const engine::Vec2 way = card.Centre() - ray->Position();
    const engine::Vec2 reach{std::hypot(way.x, way.y) / ray->Size().x, card.w / ray->Size().y};
    ray->rotation = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    ray->scale = reach / 10;
    ray->alpha = 1;
    ray->SetActive(true);
    engine::FadeTo(*flare, 1, 0.1f);
    return engine::ScaleTo(*ray, reach, 0.22f).Ease(engine::Ease::OutQuad);
}

}  // namespace casino::poker
