#include "poker/framework/screen/FixedWinText.h"

#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(FixedWinText);

void FixedWinText::OnWake() {
    TakeRole(instance, *this);
    ResetWinText();
}

void FixedWinText::OnEnable() {
    ListenTo<PublicMessage::DealEvaluationsBegin>(&FixedWinText::ResetWinText);
    ListenTo<Message::UpdateBetNumbers>(&FixedWinText::ResetWinText);
    ListenTo<Message::RollUpFinished>(&FixedWinText::OnRollUpFinished);
}

void FixedWinText::OnRollUpFinished() { SetWin(GameStateManagerBehaviour::Ledger().Won()); }
void FixedWinText::SetWin(int amount) { Need<engine::Label>().SetText("WIN " + CreditsText(amount)); }
void FixedWinText::ResetWinText() { Need<engine::Label>().SetText("WIN"); }

}  // namespace casino::poker
