#include "poker/framework/screen/DefaultDraw.h"

#include "foundation/DefaultAnswer.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/views/WinningCards.h"

namespace casino::poker {

REGISTER_COMPONENT(DefaultDraw);

namespace {

// The cards that win, in a deal with a game's own wild cards, which are in no pack.
HoldWorth::Hold HoldOfWin(const Hand& hand) {
    const auto codes = hand.GetCodes();
    const std::vector<Card> cards(codes.begin(), codes.end());
    const HandResultType dealt =
        EvalManagerBehaviour::instance->FindResult(codes, hand.GetWildcards() | jokerWild);
    const auto wins = WinningCards(std::span<const Card, cardsInHand>(cards), hand.AreDeucesWild(), dealt);
    HoldWorth::Hold hold = 0;
    for (int slot = 0; slot < cardsInHand; ++slot) hold |= wins[slot] << slot;
    return hold;
}

}  // namespace

void DefaultDraw::OnEnable() { Listen(DefaultAnswer::OnDecide, &DefaultDraw::Decide); }

void DefaultDraw::Decide() {
    GameStateManagerBehaviour::Unpause();
    PlayScreenInterfaceBehaviour& screen = *PlayScreenInterfaceBehaviour::instance;
    if (!screen.IsDrawAwaited()) return;
    if (Hand& hand = DealingSystem::instance->GetHand(0); hand.CountHeld() == 0) {
        const HoldWorth::Hold best = BestHold();
        for (int slot = 0; slot < cardsInHand; ++slot)
            if (best >> slot & 1) hand.Click(slot);
    }
    screen.Draw();
}

HoldWorth::Hold DefaultDraw::BestHold() {
    const Hand& hand = DealingSystem::instance->GetHand(0);
    if (!worth) {
        const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
        worth.emplace(paytable.GetValues(paytable.TableFor(0)), paytable.GetGameType());
        worth->SetPays([&hand](HandResultType result, auto) { return hand.PayFor(result); });
    }
    const auto codes = hand.GetCodes();
    if (std::ranges::max(codes) >= worth->PackSize()) return HoldOfWin(hand);
    const std::optional<Card> next = DealingSystem::instance->FirstToDraw();
    const HoldWorth::Choice best = worth->Best(codes, {.card = next ? next->ToEval() : NULL_CARD});
    // With a sixth card, the deal can win more than five cards promise. That win is kept.
    return hand.PayFor(hand.GetResult()) > best.worth ? HoldWorth::holdAll : best.hold;
}

}  // namespace casino::poker
