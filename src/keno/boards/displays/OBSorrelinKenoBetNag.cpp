#include "keno/boards/displays/OBSorrelinKenoBetNag.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoBetNag);

namespace {

std::string FilledIn(std::string message, std::string_view word) {
    if (const size_t place = message.find('#'); place != std::string::npos) message.replace(place, 1, word);
    return message;
}

}  // namespace

void OBSorrelinKenoBetNag::Describe(engine::Fields& fields) {
    CyclingPrompt::Describe(fields);
    fields("nagMessageCredits", nagMessageCredits);
    fields("nagMessagePick", nagMessagePick)("nagMessageBet", nagMessageBet);
    fields("roundMessage", roundMessage)("winMessage", winMessage);
}

void OBSorrelinKenoBetNag::OnEnable() {
    Listen(KenoBettingSystem::OnBetChanged, [this](int) { StartFlash(); });
    Listen(KenoBoard::OnUpdatePicks, &OBSorrelinKenoBetNag::OnUpdatePicks);
    Listen(KenoBoard::OnPickRefused, &OBSorrelinKenoBetNag::OnPickRefused);
    // The last win is no longer on the table.
    Listen(KenoGame::OnClearLastGame, [this] {
        if (KenoGameStateManager::IsPicking()) StartFlash();
    });
    Listen(KenoGameStateManager::OnGameStateBegins, &OBSorrelinKenoBetNag::OnGameStateBegins);
}

void OBSorrelinKenoBetNag::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::Draw) return Hold(roundMessage);
    if (KenoGameStateManager::IsPayingWin()) return Hold(winMessage);
    if (!KenoGameStateManager::IsPicking()) return;
    std::vector<std::string> messages = CreateContent();
    if (KenoGame::instance->IsWin()) messages.insert(messages.begin(), winMessage);
    Cycle(std::move(messages));
}

void OBSorrelinKenoBetNag::OnUpdatePicks(int picks) {
    if (picks < KenoGame::instance->minimumPicks) StartFlash();
}

// The player has to change the spots. The message about that, the last but one, comes first.
void OBSorrelinKenoBetNag::OnPickRefused() {
    std::vector<std::string> messages = CreateContent();
    std::ranges::rotate(messages, messages.end() - 2);
    Cycle(std::move(messages));
}

std::vector<std::string> OBSorrelinKenoBetNag::CreateContent() const {
    const KenoBettingSystem& bets = *KenoBettingSystem::instance;
    std::vector<std::string> messages;
    if (!bets.IsBetMax())
        messages.push_back(FilledIn(nagMessageCredits, std::to_string(bets.GetMaximumBet())));
    messages.push_back(FilledIn(nagMessagePick, KenoBoard::instance->NumPicked() > 0 ? "CHANGE" : "MARK"));
    messages.push_back(nagMessageBet);
    return messages;
}

}  // namespace casino::keno
