#include "keno/cards/zp/ZPKenoBetNag.h"

#include "engine/core/Fields.h"
#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/zp/ZPKenoCard.h"
#include "keno/cards/zp/ZPKenoCardManager.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoBetNag);

void ZPKenoBetNag::Describe(engine::Fields& fields) {
    CyclingPrompt::Describe(fields);
    fields("betMessage", betMessage)("markMessage", markMessage)("readyMessage", readyMessage);
    fields("tip", tip)("multiplierTip", multiplierTip);
}

void ZPKenoBetNag::OnEnable() {
    Listen(KorvelleKenoCardManager::OnCardsChanged, &ZPKenoBetNag::OnCardsChanged);
    // What to do next comes before the tips.
    Listen(KenoBoard::OnPickRefused, [this] { Cycle(shownMessages); });
}

void ZPKenoBetNag::OnCardsChanged() {
    std::vector<std::string> messages = GetMessages();
    if (messages != shownMessages) Cycle(shownMessages = std::move(messages));
}

std::vector<std::string> ZPKenoBetNag::GetMessages() const {
    const KorvelleKenoBettingSystem& bets = *KorvelleKenoBettingSystem::instance;
    if (!KorvelleKenoCardManager::instance->AcceptsInput()) return {};
    if (bets.MustBetFirst()) return {betMessage};
    std::vector<std::string> messages{bets.CanStartRound() ? readyMessage : markMessage};
    if (!tip.empty()) messages.push_back(tip);
    const auto hasNext = [](const ZPKenoCard* card) { return card->GetNextMultiplier() > 1; };
    if (std::ranges::any_of(ZPKenoCardManager::GetCards(), hasNext)) messages.push_back(multiplierTip);
    return messages;
}

}  // namespace casino::keno
