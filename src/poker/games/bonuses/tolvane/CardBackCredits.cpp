#include "poker/games/bonuses/tolvane/CardBackCredits.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "poker/framework/views/CardSpriteAtlasBinding.h"

namespace casino::poker {

REGISTER_COMPONENT(CardBackCredits);

void CardBackCredits::Describe(engine::Fields& fields) {
    fields("back", back)("front", front)("light", light)("face", face)("amount", amount);
}

void CardBackCredits::SetCard(const Card& newCard, int newCredits) {
    card = newCard;
    credits = newCredits;
    face->SetName(CardFace(card, CardType::Mini, false));
    amount->SetText(CreditsText(credits));
}

void CardBackCredits::SetLook(Look newLook) {
    look = newLook;
    Dress();
}

void CardBackCredits::TurnTo(Look newLook) {
    constexpr float half = 0.1f;
    look = newLook;
    engine::ScaleTo(Object(), {1, 0.02f}, half).Ease(engine::Ease::InQuad).OnDone([this] {
        Dress();
        engine::ScaleTo(Object(), 1, half).Ease(engine::Ease::OutQuad);
    });
}

void CardBackCredits::Dress() {
    back->Object().SetActive(look == Look::Covered);
    front->SetActive(look != Look::Covered);
    front->alpha = look == Look::Missed ? 0.4f : 1;
    light->SetActive(look == Look::Picked);
}

}  // namespace casino::poker
