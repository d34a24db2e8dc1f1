#include "poker/games/morecards/selvane/SelvaneHand.h"

#include "engine/core/Fields.h"
#include "poker/games/morecards/selvane/SelvanePays.h"

namespace casino::poker {

REGISTER_COMPONENT(SelvaneHand);
REGISTER_COMPONENT(SelvaneNoSplitHandInterface);

Card AttachedCardFor(const Card& carrier, int offset) {
    const int value = (static_cast<int>(carrier.GetValue()) + offset + ranksInSuit) % ranksInSuit;
    Card attached(static_cast<Card::Value>(value), carrier.GetSuit());
    attached.Replace = false;
    return attached;
}

void SelvaneHand::Split(int slot, int offset) {
    carrierSlot = slot;
    SetExtraCard(AttachedCardFor(*GetCard(slot), offset));
}

void SelvaneNoSplitHandInterface::Describe(engine::Fields& fields) {
    SixCardHandView::Describe(fields);
    fields("splitFrame", selvaneFrame);
}

void SelvaneNoSplitHandInterface::ShowExtraCard(const Card& card) {
    SixCardHandView::ShowExtraCard(card);
    carrier = GetCardSprite(Need<SelvaneHand>().GetCarrierSlot());
    selvaneFrame->at = extraSprite->Object().at = carrier->Object().at;
}

void SelvaneNoSplitHandInterface::HideExtraCard() {
    SetOpen(false);
    carrier = {};
    SixCardHandView::HideExtraCard();
}

void SelvaneNoSplitHandInterface::OnFrame() {
    SixCardHandView::OnFrame();
    if (!carrier) return;
    SetOpen(carrier->IsFaceUp());
    // They rise with a carrier that is held.
    selvaneFrame->effect.shift = extraSprite->Object().effect.shift = carrier->Object().effect.shift;
}

void SelvaneNoSplitHandInterface::SetOpen(bool opens) {
    if (std::exchange(isOpen, opens) == opens) return;
    opening.Stop();
    Spread(0);
    selvaneFrame->SetActive(opens);
    extraSprite->Object().SetActive(opens);
    if (!opens) return;
    const auto spread = [this](float part) { Spread(part); };
    opening = engine::Animate(*this, engine::TweenProperty::Other, 0.3f, spread).Ease(engine::Ease::OutBack);
}

// Each shrinks towards its own corner, until the word WILD on the carrier lies clear of the other.
void SelvaneNoSplitHandInterface::Spread(float part) {
    const float scale = engine::Lerp(1.0f, 0.59f, part);
    carrier->Object().pivot = {0, 0};
    extraSprite->Object().pivot = {1, 1};
    carrier->Object().scale = extraSprite->Object().scale = {scale, scale};
    selvaneFrame->alpha = extraSprite->Object().alpha = std::min(part, 1.0f);
}

void SelvaneNoSplitHandInterface::LightWinningCards(HandResultType result) {
    SixCardHandView::LightWinningCards(result);
    handIndicatorObject->Need<engine::Picture>().style.tint = SelvaneColorOf(result);
}

}  // namespace casino::poker
