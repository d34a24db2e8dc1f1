#include "poker/games/morecards/norvell/NRVHand.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(NRVHand);
REGISTER_COMPONENT(NRVNoSplitHandInterface);

void NRVHand::DealSixthCard(const std::optional<Card>& wanted, bool bInstant) {
    if (!bInstant && !wanted) playDealCardSound(Reading::extraSlot, false, true);
    SetExtraCard(wanted ? GetActivePack().FindMatchingCard(*wanted) : GetActivePack().Deal());
}

bool NRVHand::AreAllCardsHeld() const {
    return SixCardHand::AreAllCardsHeld() && !BettingSystem::instance->EveryHandHasBonus();
}

void NRVNoSplitHandInterface::Describe(engine::Fields& fields) {
    SixCardHandView::Describe(fields);
    fields("plainPlate", plainPlate)("sixthCardPlate", sixthCardPlate)("sixCardPlate", sixCardPlate);
    fields("winBorder", winBorder);
}

void NRVNoSplitHandInterface::OnEnable() {
    SixCardHandView::OnEnable();
    Listen(BettingSystem::onBetChanged, &NRVNoSplitHandInterface::SetCardsColor);
}

void NRVNoSplitHandInterface::SetCardsColor() {
    constexpr engine::Color darkenCardColor{100, 100, 100};
    extraSprite->style.tint = BettingSystem::instance->EveryHandHasBonus() ? engine::white : darkenCardColor;
}

void NRVNoSplitHandInterface::ShowHandIndicator() {
    const int leftOut = GetReading().value_or(Reading{}).leftOut;
    const bool usesSixthCard = leftOut != Reading::extraSlot;
    handIndicatorObject->Need<engine::Picture>().SetName(leftOut == Reading::none ? sixCardPlate
                                                         : usesSixthCard          ? sixthCardPlate
                                                                                  : plainPlate);
    winBorder->SetActive(usesSixthCard);
    SixCardHandView::ShowHandIndicator();
}

void NRVNoSplitHandInterface::HideHandIndicator() {
    winBorder->SetActive(false);
    SixCardHandView::HideHandIndicator();
}

}  // namespace casino::poker
