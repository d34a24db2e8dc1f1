#include "poker/games/bonuses/hesparn/HesparnScreens.h"

#include <algorithm>

#include <fmt/format.h>

#include "poker/features/sounds/SharedClips.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/WinClips.h"
#include "poker/games/bonuses/hesparn/HesparnMagicTable.h"

namespace casino::poker {

REGISTER_COMPONENT(HesparnPlayInterface);
REGISTER_COMPONENT(HesparnSeePays);
REGISTER_COMPONENT(HesparnHelpPercentage);
REGISTER_COMPONENT(HesparnAudioManager);

void HesparnPlayInterface::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    Listen(GameStateManagerBehaviour::onStateChanged, &HesparnPlayInterface::OnGameStateBegins);
}

void HesparnPlayInterface::OnGameStateBegins(GameStateType state) {
    if (state != GameStateType::WaitingForDraw && state != GameStateType::Drawing) return;
    SetUsable(buttonSeePays, state == GameStateType::WaitingForDraw);
    SetUsable(buttonHelp, state == GameStateType::WaitingForDraw);
}

void HesparnPlayInterface::JamDraw() {
    constexpr std::array mostCards{15, 25, 35, 40};
    const DealingSystem& dealer = *DealingSystem::instance;
    const int hands = static_cast<int>(dealer.Hands.size());
    const int cards = (hands - dealer.NextHand) * cardsInHand - dealer.NextCard;
    const auto clip =
        cards <= 9 && hands <= 5 ? 0 : std::ranges::lower_bound(mostCards, cards) - mostCards.begin() + 1;
    jamClip = fmt::format("hesparn-turbo-{}", clip);
    PlayScreenInterfaceBehaviour::JamDraw();
}

// The pays.

std::vector<SeePaysTable::PayColumn> HesparnSeePays::Columns() const {
    const int first = std::min(Bet, 2);
    return {{first}, {first + 1}, {first + 2}, {first + 3}, {BetSteps().back()}};
}

void HesparnSeePays::ShowBet() {
    JandroveSeePays::ShowBet();
    betLabel->SetText(fmt::format("{}BET {}", Bet == BetSteps().back() ? "(BASE + BONUS BET)  " : "", Bet));
}

// The help.

std::string HesparnHelpPercentage::FigureOf(const Paytable& paytable) const {
    return fmt::format("{:.1f}", 100 * HesparnMagicTable::Of(paytable.family).ChanceOf(0));
}

// The sounds.

int HesparnAudioManager::GetClipIndex(HandResultType result, GameType) const {
    return IndexIn(ResultsByClip(), result);
}

}  // namespace casino::poker
