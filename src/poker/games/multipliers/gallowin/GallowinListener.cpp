#include "poker/games/multipliers/gallowin/GallowinListener.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/features/multipliers/ClearLastGame.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/multipliers/gallowin/GallowinOdds.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(GallowinListener);

void GallowinListener::Describe(engine::Fields& fields) { fields("reels", reels); }

void GallowinListener::OnEnable() {
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&GallowinListener::onAltDealReceived);
    ListenTo<Message::DrawBegins>(&GallowinListener::Silence);
    ListenTo<Message::OnPaytableSet>(&GallowinListener::hideMultipliers);
    Listen(CreditsInPlay::OnClearLastRound, [this] { hideMultipliers(); });
    Listen(BettingSystem::onBetChanged, [this] { hideMultipliers(); });
    Listen(GameStateController::instance->OnChange, &GallowinListener::OnStateChange);
}

void GallowinListener::onAltDealReceived(HandResultType result) {
    if (result == HandResultType::Nothing || !BettingSystem::instance->EveryHandHasBonus()) return;
    const GallowinOdds& odds = GallowinOdds::Of(GameStateManagerBehaviour::GetActivePaytable()->family);
    for (int hand = 0; hand < std::ssize(reels); ++hand)
        DealingSystem::instance->SetHandMultiplier(hand, odds.getRandomMultiplier(hand));
    revealing = Start(showMultipliers());
}

engine::Routine GallowinListener::showMultipliers() {
    for (int hand = 0; hand < std::ssize(reels); ++hand) {
        openings.push_back(Start(Open(hand)));
        co_await engine::Seconds(0.22);
    }
    co_await openings.back().Ended();
    Send<PublicMessage::ResumeProspectiveEvaluation>();
}

engine::Routine GallowinListener::Open(int hand) {
    const int multiplier = DealingSystem::instance->GetHandMultiplier(hand);
    voices.push_back(AudioManagerBehaviour::instance->PlayClip(
        fmt::format("gallowin-open-{}", GallowinReels::GradeOf(multiplier))));
    co_await reels[hand]->Open(multiplier);
}

bool GallowinListener::hideMultipliers() {
    if (openings.empty()) return false;
    revealing.Stop();
    for (engine::RunningRoutine& opening : std::exchange(openings, {})) opening.Stop();
    Silence();
    for (const auto& reel : reels) reel->Close();
    DealingSystem::instance->SetHandMultiplier(1);
    AudioManagerBehaviour::instance->PlayClip("gallowin-close");
    return true;
}

void GallowinListener::OnStateChange(GameStateType next) {
    if (next == GameStateType::WaitingForDeal && !openings.empty())
        for (const auto& reel : reels) reel->Dim();
    if (next == GameStateType::Dealing && hideMultipliers())
        GameStateController::instance->LockWhile(*this, LetReelsClose());
}

engine::Routine GallowinListener::LetReelsClose() {
    ClearLastGame();
    co_await engine::Seconds(1);
}

void GallowinListener::Silence() {
    for (engine::Voice& voice : std::exchange(voices, {})) engine::TheSounds().Stop(voice);
}

}  // namespace casino::poker
