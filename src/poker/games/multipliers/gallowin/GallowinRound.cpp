#include "poker/games/multipliers/gallowin/GallowinRound.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/gallowin/GallowinListener.h"

namespace casino::poker {

REGISTER_COMPONENT(GallowinDealingSystem);
REGISTER_COMPONENT(GallowinHandInterface);

bool GallowinDealingSystem::MayRollUp() const {
    return !bRoyalFlushesDealt || !GallowinListener::instance->IsRevealing();
}

void GallowinDealingSystem::TotalWinnings() {
    if (bRoyalFlushesDealt && MayRollUp()) GameStateManagerBehaviour::Ledger().PayOut();
    DealingSystem::TotalWinnings();
}

// The view of a hand.

void GallowinHandInterface::OnEnable() {
    StandardSplitHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::ResumeProspectiveEvaluation>(), [this](auto) { ResumeProspectiveEvaluation(); });
    Listen(On<PublicMessage::DealEvaluationsBegin>(), [this](auto) { Forget(); });
    Listen(On<Message::DrawBegins>(), [this](auto) { Forget(); });
}

void GallowinHandInterface::ShowStandardEvaluation(HandResultType result) {
    if (DealingSystem::instance->IsDrawing() || !GallowinListener::instance->IsRevealing())
        BaseShowStandardEvaluation(result);
    else
        LightWinningCards(result);
}

void GallowinHandInterface::ShowProspectiveEvaluation(int pretendWinnings) {
    if (!GallowinListener::instance->IsRevealing()) return BaseShowProspectiveEvaluation(pretendWinnings);
    heldBack = [this, pretendWinnings] {
        BaseShowStandardEvaluation(GetHand().GetResult());
        BaseShowProspectiveEvaluation(pretendWinnings);
    };
}

void GallowinHandInterface::ShowWinnings(HandResultType result, int iWinnings) {
    if (!GallowinListener::instance->IsRevealing()) return BaseShowWinnings(result, iWinnings);
    BaseShowStandardEvaluation(result);
    heldBack = [this, result, iWinnings] { BaseShowWinnings(result, iWinnings); };
}

void GallowinHandInterface::ResumeProspectiveEvaluation() {
    if (const auto show = std::exchange(heldBack, {})) show();
}

}  // namespace casino::poker
