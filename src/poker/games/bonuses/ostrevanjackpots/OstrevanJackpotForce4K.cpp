#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotForce4K.h"

#include "engine/ui/Button.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotForce4K);

void OstrevanJackpotForce4K::OnEnable() {
    Listen(Need<engine::Button>().OnClick, &OstrevanJackpotForce4K::OnButtonClicked);
}

void OstrevanJackpotForce4K::OnButtonClicked() {
    using enum Card::Suit;
    constexpr int cardsInRow = 13;
    const bool areDeucesWild = BettingSystem::instance->doesUseWildcards();
    PickScreenInterfaceBehaviour& picker = *PickScreenInterfaceBehaviour::instance;

    // The cards are clicked too, as if picked by hand: otherwise, going back to the game would force an empty
    // tray in their place.
    picker.Open();
    std::vector<Card> cards;
    for (const Card::Suit suit : {Clubs, Spades, Hearts, Diamonds}) {
        picker.Click(static_cast<int>(suit) * cardsInRow + (areDeucesWild ? 0 : cardsInRow - 1));
        cards.emplace_back(areDeucesWild ? Card::Value::Two : Card::Value::Ace, suit);
    }
    picker.SetPickedCards(std::move(cards));
}

}  // namespace casino::poker
