#include "poker/games/morecards/vendrake/VendrakeBonusManager.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/Instance.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/morecards/vendrake/VendrakeAudioManager.h"
#include "poker/trainer/StoplightBinding.h"

namespace casino::poker {

REGISTER_COMPONENT(VendrakeBonusManager);

void VendrakeBonusManager::Describe(engine::Fields& fields) {
    fields("hands", hands)("handSwapTime", handSwapTime);
}

void VendrakeBonusManager::OnEnable() {
    for (int hand = 1; hand < std::ssize(hands); ++hand)
        Listen(ViewOf(hand).swapButton->OnClick, [this, hand] { SwapButtonClicked(hand); });
}

int VendrakeBonusManager::FindVendrake() const {
    const GameFamily family = GameStateManagerBehaviour::GetActivePaytable()->family;
    std::vector<double> returns;
    for (const auto& hand : hands) {
        const auto [a, b, c, d, e] = hand->GetCodes();
        returns.push_back(StoplightBinding::GetEV(family, a, b, c, d, e));
    }
    return static_cast<int>(std::ranges::max_element(returns) - returns.begin());
}

engine::Routine VendrakeBonusManager::SetVendrakeToMainPosition(int hand) {
    vendrakeIndex = hand;
    if (hand == 0) co_return;
    engine::Punch(ViewOf(hand).horse->Object(), 0.25f, 0.45f);
    co_await engine::Seconds(0.5f);
    Instance<VendrakeAudioManager>()->PlayInitialVendrake();
    co_await SwapHands(hand);
}

void VendrakeBonusManager::OpenSwaps() {
    canSwapHands = true;
    for (int hand = 0; hand < std::ssize(hands); ++hand)
        ViewOf(hand).ShowBanner(hand == vendrakeIndex ? View::Banner::Vendrake
                                : hand == 0           ? View::Banner::Own
                                                      : View::Banner::Swap);
}

void VendrakeBonusManager::SwapButtonClicked(int hand) {
    if (canSwapHands && GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDraw)
        Start(SwapForPlayer(hand));
}

engine::Routine VendrakeBonusManager::SwapForPlayer(int hand) {
    DealingSystem& dealer = *DealingSystem::instance;
    canSwapHands = false;
    dealer.tapLocks.Take(*this);
    dealer.drawButtonLocks.Take(*this);
    co_await SwapHands(hand);
    dealer.tapLocks.Release(*this);
    dealer.drawButtonLocks.Release(*this);
    OpenSwaps();
}

// The two hands trade their cards and their places at once, and then go home: so they seem to pass each other.
engine::Routine VendrakeBonusManager::SwapHands(int hand) {
    engine::SceneObject &main = hands.front()->Object(), &other = hands.at(hand)->Object();
    const engine::Vec2 mainHome = main.at, otherHome = other.at;
    Instance<VendrakeAudioManager>()->PlayVendrakeSwap();
    ViewOf(0).ShowBanner(View::Banner::None);
    ViewOf(hand).ShowBanner(View::Banner::None);
    hands.front()->TradeWith(*hands[hand]);
    Send<Message::HideStopLight>();  // the trainer has judged another hand
    if (vendrakeIndex == 0 || vendrakeIndex == hand) vendrakeIndex = hand - vendrakeIndex;

    std::swap(main.at, other.at);
    engine::MoveTo(main, mainHome, handSwapTime).Ease(engine::Ease::InOutQuad);
    co_await engine::MoveTo(other, otherHome, handSwapTime).Ease(engine::Ease::InOutQuad);
}

void VendrakeBonusManager::CopyMainHand() {
    if (!std::exchange(canSwapHands, false)) return;
    ViewOf(0).ShowBanner(vendrakeIndex == 0 ? View::Banner::VendrakeDefault : View::Banner::Own);
    for (int hand = 1; hand < std::ssize(hands); ++hand) {
        ViewOf(hand).ShowBanner(View::Banner::None);
        ViewOf(hand).HideHandIndicator();
        hands[hand]->ReplaceAllCardsAndShuffle();
        for (int slot = 0; slot < cardsInHand; ++slot)
            hands[hand]->SilentDeal(slot, *hands.front()->GetCard(slot));
    }
}

}  // namespace casino::poker
