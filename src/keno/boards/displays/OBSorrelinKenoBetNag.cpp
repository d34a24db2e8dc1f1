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
    fields("nagMessageCredits", nagMessageCredits);
    fields("nagMessagePick", nagMessagePick)("nagMessageBet", nagMessageBet);
    fields("roundMessage", roundMessage)("flashRate", flashRate);
}

void OBSorrelinKenoBetNag::OnEnable() {
    Listen(KenoBettingSystem::OnBetChanged, [this](int) { StartFlash(); });
    Listen(KenoBoard::OnUpdatePicks, &OBSorrelinKenoBetNag::OnUpdatePicks);
    Listen(KenoGameStateManager::OnGameStateBegins, &OBSorrelinKenoBetNag::OnGameStateBegins);
}

void OBSorrelinKenoBetNag::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (KenoGameStateManager::IsPicking()) return StartFlash();
    if (state != KenoGameStateManager::GameState::Draw) return;
    flashing.Stop();
    Need<engine::Label>().SetText(roundMessage);
}

void OBSorrelinKenoBetNag::OnUpdatePicks(int picks) {
    if (picks < KenoGame::instance->minimumPicks) StartFlash();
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

void OBSorrelinKenoBetNag::StartFlash() {
    flashing.Stop();
    if (flashRate > 0) flashing = Start(Flash(CreateContent()));
}

engine::Routine OBSorrelinKenoBetNag::Flash(std::vector<std::string> messages) {
    engine::Label& text = Need<engine::Label>();
    for (size_t index = 0;; index = (index + 1) % messages.size()) {
        text.SetText(messages[index]);
        co_await engine::Seconds(flashRate);
        text.SetText("");
        co_await engine::Seconds(flashRate / 8);
    }
}

}  // namespace casino::keno
