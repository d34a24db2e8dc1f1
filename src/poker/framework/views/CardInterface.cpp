#include "poker/framework/views/CardInterface.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

REGISTER_COMPONENT(CardInterface);

void CardInterface::Describe(engine::Fields& fields) {
    fields("cardType", cardType)("rank", rank)("suit", suit)("wild", wild);
}

void CardInterface::InitialiseCard() {
    if (rank == Card::Value::None) return engine::log::Error("Sprite not found {}", Object().name);
    Need<engine::Picture>().SetName(CardSpriteAtlasBinding::GetCardSprite(cardType, rank, suit, wild));
}

}  // namespace casino::poker
