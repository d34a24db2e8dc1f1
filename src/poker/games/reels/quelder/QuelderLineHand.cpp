#include "poker/games/reels/quelder/QuelderLineHand.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "poker/features/reels/SpinDealingSystem.h"
#include "poker/games/reels/quelder/QuelderMultiplierManager.h"

namespace casino::poker {

REGISTER_COMPONENT(QuelderLineHand);
REGISTER_COMPONENT(QuelderHandInterface);

namespace {

int MultiplierOf(int line) { return QuelderMultiplierManager::instance->GetCurrentMultiplier(line); }

}  // namespace

int QuelderLineHand::PayForLine(HandResultType result, int iLine) const {
    return engine::ToMoney(int64_t{LineGame::PayForLine(result, iLine)} * MultiplierOf(iLine));
}

void QuelderHandInterface::Click(int i) {
    if (!Instance<SpinDealingSystem>()->GetReels(0).GetReel(i).IsCoverMoving())
        SpinHandInterfaceBehaviour::Click(i);
}

std::string_view QuelderHandInterface::SetHandIndicatorLabel(HandResultType result) const {
    if (result == HandResultType::FiveOfAKind_3Thru5) return "5 3s, 4s, 5s";
    return SpinHandInterfaceBehaviour::SetHandIndicatorLabel(result);
}

std::string QuelderHandInterface::PayText(const HandMask& win) const {
    const int multiplier = MultiplierOf(win.iLine);
    if (multiplier == 1) return SpinHandInterfaceBehaviour::PayText(win);
    return fmt::format("{} X {} = {}", CreditsText(win.iWinnings / multiplier), multiplier,
                       CreditsText(win.iWinnings));
}

void QuelderHandInterface::OnWinsShown(std::span<const HandMask> shown) {
    for (int line = 0; line < Need<LineGame>().CountLines(); ++line) {
        const bool isShown = std::ranges::count(shown, line, &HandMask::iLine) > 0;
        QuelderMultiplierManager::instance->ShowFlame(line, isShown);
    }
    payBox->Need("Flames").SetActive(shown.size() == 1 && MultiplierOf(shown.front().iLine) > 1);
}

}  // namespace casino::poker
