#include "poker/games/bonuses/hesparn/HesparnHand.h"

#include "engine/core/Fields.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/hesparn/HesparnManager.h"

namespace casino::poker {

REGISTER_COMPONENT(HesparnHand);

void HesparnHand::Describe(engine::Fields& fields) {
    Hand::Describe(fields);
    fields("back", back)("cover", cover)("spells", spells);
}

void HesparnHand::OnEnable() {
    Hand::OnEnable();
    ListenTo<Message::HideAllHeldIndicators>(&HesparnHand::HideSpells);
    ListenTo<Message::ReplaceAllCardsInAllPacksAndShuffle>(&HesparnHand::HideSpells);
}

MagicHand HesparnHand::GetMagicHand() const {
    return {Cards[0].value(), Cards[1].value(), Cards[2].value(), Cards[3].value(), Cards[4].value()};
}

void HesparnHand::Click(int i) {
    if (const Card* card = GetCard(i); !card || !IsMagic(*card))
        Hand::Click(i);
    else if (HandIndex == 0)
        HesparnManager::instance->MagicWordBounce(i);
}

void HesparnHand::Cover(int slot) { GetInterface().GetCardSprite(slot).SetBack(cover); }

void HesparnHand::Uncover(int slot) {
    GetInterface().GetCardSprite(slot).SetBack(back);
    spells.end()[slot - cardsInHand]->SetActive(true);
}

void HesparnHand::HideSpells() {
    for (const auto& spell : spells) spell->SetActive(false);
}

}  // namespace casino::poker
