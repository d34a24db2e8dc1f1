#include "poker/features/pays/OBR_GameSeePays.h"

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_GameSeePays);

void OBR_GameSeePays::OnEnable() {
    Listen(On<Message::OnPaytableSet>(), &OBR_GameSeePays::OnPaytableSet);
    Listen(On<Message::UpdateBetNumbers>(), [this](bool) { UpdateBet(); });
    Listen(On<PublicMessage::OBR_FlagBlinking>(), [this](bool flag) { keepBlinking = flag; });
    Listen(On<PublicMessage::OBR_WinningRow>(), &OBR_GameSeePays::BlinkWinningRow);
}

void OBR_GameSeePays::UpdateBet() {
    Bet = BettingSystem::instance->GetCurrentBet(0);
    if (activePaytable) ShowBet();
}

void OBR_GameSeePays::ShowBet() {
    const std::vector<PayColumn> columns = Columns();
    grid->LightColumn(static_cast<int>(std::ranges::find(columns, Bet, &PayColumn::bet) - columns.begin()));
}

void OBR_GameSeePays::BlinkWinningRow(HandResultType result) {
    if (!activePaytable || (keepBlinking && !activePaytable->ContainsCategory(result))) return;
    StopBlinking();
    if (keepBlinking) Blink(result);
}

}  // namespace casino::poker
