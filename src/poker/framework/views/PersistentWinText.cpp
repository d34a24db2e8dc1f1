#include "poker/framework/views/PersistentWinText.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

REGISTER_COMPONENT(PersistentWinText);

void PersistentWinText::Describe(engine::Fields& fields) { fields("prefix", prefix); }

void PersistentWinText::OnEnable() {
    Listen(On<Message::RollUpWinnings>(), [this](const WinningsInfo& info) { win = info.Win; });
    Listen(On<Message::ShowWinnings>(), [this](int amount) { win = amount; });
    Listen(On<Message::RollUpFinished>(), [this](float) { ShowWin(win); });
    Listen(BettingSystem::onBetChanged, [this] { ShowWin(0); });
    Listen(GameStateManagerBehaviour::onStateChanged, [this](GameStateType state) {
        if (state == GameStateType::Dealing) DealBegins();
    });
}

void PersistentWinText::DealBegins() {
    win = 0;
    Need<engine::Label>().SetText(prefix);
}

void PersistentWinText::ShowWin(int amount) {
    Need<engine::Label>().SetText(fmt::format("{}: {}", prefix, CreditsText(amount)));
}

}  // namespace casino::poker
